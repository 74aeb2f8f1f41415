namespace Velmorin.LocalServer.Tests;

public sealed class UnionHallTests : IDisposable
{
    readonly TestServer test = new();

    public void Dispose() => test.Dispose();

    /// <summary>Has made the first union, and has graduates 2 and 3, who earn this much.</summary>
    ScriptedPlayer Player(string name, ulong earnings, string serverName = "EUR-1")
    {
        var player = test.NewPlayer(serverName);
        var profile = player.Profile;
        (profile.Profile.PlayerName, profile.Statistic.MakeUnionsAmbassador) = (name, 1);
        profile.Village.Ambassadors.AddRange(Enumerable.Range(2, 2).Select(id => new AmbassadorServerData
        {
            Id = id,
            Name = name + "'s",
            Earnings = earnings,
            CoreType = CoreType.Brave,
            Portrait = "ambassador_male_portrait_3",
        }));
        test.Server.Profiles.Store(RulesJson.Copy(profile));
        return player.Load();
    }

    static CreateOfferRequestDto OfferOf(ScriptedPlayer player, int id = 2, ulong requirement = 0)
    {
        var ambassador = player.Profile.Village.FindAmbassador(id)!;
        return new(player.Profile.Profile.PlayerName, id, ambassador.Name, ambassador.Earnings, ambassador.Portrait, requirement, Rarity.B);
    }

    static AmbassadorsUnionOfferDTO Publish(ScriptedPlayer player, int id = 2, ulong requirement = 0)
    {
        player.Send(HttpMethod.Post, UnionHallPaths.Offer, OfferOf(player, id, requirement)).EnsureAccepted();
        return Own(player).Single(offer => offer.AmbassadorId == id);
    }

    static List<AmbassadorsUnionOfferDTO> Own(ScriptedPlayer player) => player.Get<List<AmbassadorsUnionOfferDTO>>(UnionHallPaths.PlayerOffersOf("anybody"));

    static List<AmbassadorsUnionOfferDTO> Others(ScriptedPlayer player, int page = 0) =>
        player.Get<List<AmbassadorsUnionOfferDTO>>(UnionHallPaths.OffersFor("anybody", page, ""));

    static HttpStatusCode Accept(ScriptedPlayer player, AmbassadorsUnionOfferDTO offer) => player.Send(HttpMethod.Post, UnionHallPaths.AcceptOf(offer.Id),
        new AcceptUnionOfferRequestDTO(player.Profile.Profile.PlayerName, player.Profile.Village.Ambassadors[0].Earnings)).Status;

    static HttpStatusCode Withdraw(ScriptedPlayer player, AmbassadorsUnionOfferDTO offer, ScriptedPlayer maker) =>
        player.Send(HttpMethod.Delete, UnionHallPaths.WithdrawalOf(offer.Id, maker.Profile._id.ToString())).Status;

    static ScriptedPlayer Pair(ScriptedPlayer player, AmbassadorsUnionOfferDTO offer, string partner = "", int id = 2) =>
        player.Run(new MakeAmbassadorsPairCommand { MyAmbassadorId = id, UnionOfferGuid = offer.Id, PairInfo = partner });

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Maker_and_accepter_each_settle_once_in_any_order(bool makerFirst)
    {
        var (ada, bea) = (Player("Ada", 1000), Player("Bea", 800));
        Publish(ada, requirement: 800);
        var offer = Publish(ada);
        Assert.Equal((offer.Id, 800UL, test.Now.AddDays(1)), (Others(bea)[0].Id, offer.Requirement, offer.ExpiresAt));
        Assert.DoesNotContain(ada.Profile._id.ToString(), bea.Send(HttpMethod.Get, UnionHallPaths.OffersFor("", 0, "")).Text);
        Assert.Equal([HttpStatusCode.OK, HttpStatusCode.OK, HttpStatusCode.BadRequest], [Accept(bea, offer), Accept(bea, offer), Withdraw(ada, offer, ada)]);
        Assert.Equal((AmbassadorsUnionOfferDTO.OfferStatus.Selected, "Bea"), Own(ada).Select(own => (own.Status, own.AcceptedPlayerName)).Single());

        Pair(makerFirst ? ada : bea, offer, makerFirst ? "Bea" : "Ada");
        test.Restart();
        (ada, bea) = (test.Again(ada), test.Again(bea));
        Pair(makerFirst ? bea : ada, offer, makerFirst ? "Ada" : "Bea");

        Assert.Equal([("Bea", 3000UL, ""), ("Ada", 2600UL, "")],
            new[] { ada, bea }.Select(player => (player.Profile.Village.Ambassadors[0].PairInfo, player.Profile.Statistic.IncomeAmbassadors, player.Drift())));
        Assert.Empty(Own(ada));
        Assert.Equal(0, test.Server.Database.Number($"SELECT count(*) FROM union_offers WHERE id = {offer.Id}"));

        test.Log.ExpectError("not found");
        Assert.False(Pair(bea, offer, id: 3).Profile.Village.Ambassadors[1].IsSettled);
    }

    [Fact]
    public void Nobody_else_can_take_or_remove_an_offer()
    {
        var (ada, bea, poor, far) = (Player("Ada", 1000), Player("Bea", 800), Player("Cy", 499), Player("Far", 1000, "ASI-1"));
        var offer = Publish(ada, requirement: 500);
        test.Log.ExpectError("not found");

        Assert.All([ada, poor, far], player => Assert.Equal(HttpStatusCode.BadRequest, Accept(player, offer)));
        Assert.All([ada, far], player => Assert.DoesNotContain(Others(player), other => other.Id == offer.Id));
        Withdraw(bea, offer, ada);
        bea.Send(HttpMethod.Delete, UnionHallPaths.Batch, new BatchCancelRequestDto([offer.Id])).EnsureAccepted();
        Assert.False(Pair(bea, offer).Profile.Village.Ambassadors[0].IsSettled);
        Assert.Equal(HttpStatusCode.OK, Accept(bea, offer));

        // A first union asks for no offer, but deletes the one that it names.
        var newcomer = Player("Dee", 900);
        Assert.Equal(HttpStatusCode.BadRequest, Accept(newcomer, offer));
        newcomer.Profile.Statistic.MakeUnionsAmbassador = 0;
        test.Server.Profiles.Store(RulesJson.Copy(newcomer.Profile));
        Pair(newcomer, offer);
        Assert.Equal("Bea", Own(ada).Single().AcceptedPlayerName);
        Assert.True(Pair(bea, offer).Profile.Village.Ambassadors[0].IsSettled);
    }

    [Fact]
    public void Nobody_is_believed_to_earn_more_than_their_profile_says()
    {
        var (ada, bea) = (Player("Ada", 1000), Player("Bea", 499));
        var offer = Publish(ada, requirement: 500);
        ada.Send(HttpMethod.Post, UnionHallPaths.Offer, OfferOf(ada, id: 3) with { Earnings = ulong.MaxValue }).EnsureAccepted();
        ada.Send(HttpMethod.Post, UnionHallPaths.Offer, OfferOf(ada) with { AmbassadorId = 99 }).EnsureAccepted();

        Assert.Equal([(2, 1000UL), (3, 1000UL), (99, 0UL)], Own(ada).Select(own => (own.AmbassadorId, own.Earnings)));
        Assert.Equal(HttpStatusCode.BadRequest, bea.Send(HttpMethod.Post, UnionHallPaths.AcceptOf(offer.Id), new AcceptUnionOfferRequestDTO("Bea", 500)).Status);

        test.Log.ExpectError("not found");
        for (var i = 0; i < 50; i++) Pair(bea, new() { Id = Guid.NewGuid() });
        Assert.Equal(0UL, bea.Profile.GetResourceCount("insight_brave", bea.Rules));
    }

    [Fact]
    public void An_offer_is_withdrawn_or_lapses()
    {
        var (ada, bea) = (Player("Ada", 1000), Player("Bea", 1000));
        var (withdrawn, lapsed) = (Publish(ada), Publish(ada, id: 3));

        Assert.Equal([HttpStatusCode.OK, HttpStatusCode.OK, HttpStatusCode.BadRequest],
            [Withdraw(ada, withdrawn, ada), Withdraw(ada, withdrawn, ada), Accept(bea, withdrawn)]);

        test.Clock.Advance(TimeSpan.FromDays(1));
        Assert.Equal(HttpStatusCode.BadRequest, Accept(bea, lapsed));
        ada.Send(HttpMethod.Delete, UnionHallPaths.Batch, new BatchCancelRequestDto([lapsed.Id])).EnsureAccepted();
        Assert.Empty(Own(ada));
    }

    [Fact]
    public void The_servers_own_players_publish_and_accept()
    {
        var ada = Player("Ada", 1000);
        var offers = Others(ada).Concat(Others(ada, page: 1)).DistinctBy(offer => offer.Id).ToList();
        Assert.Equal((10, 15), (Others(ada, int.MaxValue).Count, offers.Count));
        Assert.All(offers, offer => Assert.InRange(offer.Earnings, 300UL, 3200UL));

        var taken = offers.First(offer => offer.Requirement <= 1000);
        Assert.Equal(HttpStatusCode.OK, Accept(ada, taken));
        Assert.Equal(15, Others(ada).Concat(Others(ada, page: 1)).DistinctBy(offer => offer.Id).Count(offer => offer.Id != taken.Id));
        Assert.Equal(1000 + taken.Earnings, Pair(ada, taken).Profile.Village.Ambassadors[0].Earnings);

        var own = Publish(ada, id: 3);
        test.Clock.Advance(TimeSpan.FromSeconds(59));
        Assert.Empty(Own(ada).Single().AcceptedPlayerName);
        test.Clock.Advance(TimeSpan.FromSeconds(1));
        Assert.NotEmpty(Own(ada).Single().AcceptedPlayerName);
        Assert.Equal((2000UL, 0), (Pair(ada, own, id: 3).Profile.Village.Ambassadors[1].Earnings, Own(ada).Count));
    }

    [Fact]
    public void What_is_malformed_is_refused()
    {
        var ada = Player("Ada", 1000);
        var offer = OfferOf(ada);
        (HttpMethod Method, string Path, object? Body)[] requests =
        [
            (HttpMethod.Post, UnionHallPaths.Offer, "{}"),
            (HttpMethod.Post, UnionHallPaths.Offer, offer with { Requirement = 1001 }),
            (HttpMethod.Post, UnionHallPaths.Offer, offer with { Rarity = (Rarity)11 }),
            (HttpMethod.Post, UnionHallPaths.Offer, offer with { Portrait = "../secret" }),
            (HttpMethod.Post, UnionHallPaths.Offer, offer with { AmbassadorName = new string('a', 1000) }),
            (HttpMethod.Post, UnionHallPaths.Accept + "1", new AcceptUnionOfferRequestDTO("Ada", 1)),
            (HttpMethod.Delete, UnionHallPaths.Batch, "{}"),
            (HttpMethod.Get, UnionHallPaths.OffersFor("", -1, ""), null),
        ];

        Assert.All(requests, request => Assert.Equal(HttpStatusCode.BadRequest, ada.Send(request.Method, request.Path, request.Body).Status));
        Assert.Empty(Own(ada));
    }
}
