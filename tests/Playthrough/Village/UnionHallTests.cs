namespace Velmorin.Playthrough;

public sealed class UnionHallTests : EmbassyTest
{
    List<VillageAmbassadorInUnionHall> Cards => All<VillageAmbassadorInUnionHall>();

    [Fact]
    public void Two_players_make_a_union_and_both_earn_more()
    {
        using var other = new PlayedGame { Time = Time, Server = Server, Device = Device with { Id = "other-device" } };
        Start(profile => Prepare(profile, "Maker", 1000));
        Show<UnionWindow>();
        Tap(ButtonOf(Cards[0]));
        Tap("UnionRequestWindow/requestButton");
        Assert.NotNull(ButtonOf(Cards[0], "cancelButton"));
        Press(Key.Escape);
        Sync();
        Kill();

        other.Start(profile => Prepare(profile, "Taker", 600));
        other.Show<UnionWindow>();
        other.Tap(ButtonOf(other.All<VillageAmbassadorInUnionHall>()[0]));
        Assert.Contains("Maker", other.Text("UnionRequestWindow/cards"));
        other.AssertReads("UnionRequestWindow/cards", other.Said("#union_partner_earns", 1000));
        other.Tap(ButtonOf(other.All<VillageAmbassadorInUnionHall>()[0]));
        Assert.IsType<UnionSuccessfulWindow>(other.TopWindow);
        other.Sync();
        Assert.Equal(("Maker", 1600ul, 1600ul), Union(other.Profile));
        other.Kill();

        Launch();
        SetSail();
        Show<UnionWindow>();
        Tap(All<UITab>()[1]);
        Assert.Contains("Taker", Text("UnionWindow/cards"));
        Sync();
        Assert.Equal(("Taker", 2000ul, 2000ul), Union(Profile));
        Kill();

        static void Prepare(VelmorinGameProfile profile, string name, ulong earnings)
        {
            (profile.Profile.PlayerName, profile.Statistic.MakeUnionsAmbassador) = (name, 1);
            profile.Village.Ambassadors.Add(NewGraduate(1, earnings));
        }

        static (string, ulong, ulong) Union(VelmorinGameProfile profile) =>
            (profile.Village.Ambassadors[0].PairInfo, profile.Village.Ambassadors[0].Earnings, profile.Statistic.IncomeAmbassadors);
    }

    [Fact]
    public void A_good_match_is_kept_when_the_game_dies_at_its_sight()
    {
        OpenHall();
        Tap(ButtonOf(Cards[0]));
        ButtonOf(Cards[0]).Click();
        Until(IsShown<UnionSuccessfulWindow>);
        Wait(0.1);
        Kill();

        Launch();
        SetSail();
        Assert.True(Village.Ambassadors[0].IsSettled);
    }

    [Fact]
    public void The_first_union_asks_no_server()
    {
        OpenHall(unions: 0);
        Tap(ButtonOf(Cards[0]));
        Tap(ButtonOf(Assert.Single(Cards)));
        Keep("success");
        Assert.Equal(3026ul, Village.Ambassadors[0].Earnings);
        Assert.DoesNotContain(Network.Calls, call => call.Address.Contains("UnionHall/offer"));
        Press(Key.Enter);
        Assert.Equal("6/20", Text("UnionWindow/countText"));
    }

    [Fact]
    public void An_offer_with_a_requirement_is_made_and_withdrawn()
    {
        OpenHall();
        Tap(ButtonOf(Cards[0]));
        Tap("UnionRequestWindow/refreshButton");
        Assert.Contains("randomIndex=1&", Network.Calls.FindLast(call => call.Address.Contains(UnionHallPaths.Offers))!.Address);
        Tap("UnionRequestWindow/requirementToggle");
        Keep("offers");
        Tap("UnionRequestWindow/requestButton");
        Tap("UnionRequirementWindow/increaseButton");
        Assert.Contains("800", Text("UnionRequirementWindow/requirementText"));
        Keep("requirement");
        for (var i = 0; i < 4; i++) Tap("UnionRequirementWindow/decreaseButton");
        Press(Key.Enter);
        Assert.Contains("500", Text("UnionWindow/cards/requirementText"));
        Keep("graduates");

        Tap(ButtonOf(Cards[0], "cancelButton"));
        Assert.NotNull(ButtonOf(Cards[0]));
        Tap(All<UITab>()[0]);
        Assert.False(Sees("UnionWindow/cards/requirementText"));
    }

    [Fact]
    public void Quick_taps_on_a_slow_server_accept_one_offer_and_settle_each_once()
    {
        OpenHall();
        Publish(Cards[1]);
        Tap(ButtonOf(Cards[0]));
        Network.Delay = TimeSpan.FromSeconds(1);
        foreach (var card in Cards) ButtonOf(card).Click();
        Until(IsShown<UnionSuccessfulWindow>);
        Wait(3);
        Press(Key.Escape);
        Assert.Single(Network.Calls, call => call.Address.Contains(UnionHallPaths.Accept));

        // Meanwhile one of the server's own players takes the offer.
        Sleep(TimeSpan.FromMinutes(2));
        foreach (var tab in All<UITab>().Take(2)) Tap(tab);
        Until(() => All<UnitedAmbassadorsCard>().Count > 0);
        Assert.Equal(2, All<UnitedAmbassadorsCard>().Count);
        Assert.Equal(3, (int)Profile.Statistic.MakeUnionsAmbassador);
        Keep("united");
    }

    [Fact]
    public void A_withdrawal_that_comes_too_late_shows_the_union()
    {
        OpenHall();
        Publish(Cards[0]);
        var offer = new ScriptedPlayer(Server, Guid.NewGuid().ToString()).Load();
        offer.Send(HttpMethod.Post, UnionHallPaths.AcceptOf(OwnOffer(offer).Id), new AcceptUnionOfferRequestDTO("Quick", 5)).EnsureAccepted();

        ExpectError("HTTP4xx");
        Tap(ButtonOf(Cards[0], "cancelButton"));
        Until(() => Village.Ambassadors[0].PairInfo == "Quick");

        static AmbassadorsUnionOfferDTO OwnOffer(ScriptedPlayer reader) => reader.Get<List<AmbassadorsUnionOfferDTO>>(UnionHallPaths.OffersFor("", 0, ""))[0];
    }

    [Fact]
    public void A_lapsed_offer_raises_its_ambassador_once_even_if_it_cannot_be_deleted()
    {
        OpenHall();
        var lapsed = RulesJson.Write(new[] { new AmbassadorsUnionOfferDTO { Id = Guid.NewGuid(), AmbassadorId = 1, ExpiresAt = Player.Now } });
        Network.Intercept = call => call.Address.Contains(UnionHallPaths.PlayerOffers) ? TestNetwork.Reply(200, lapsed)
            : call.Address.Contains(UnionHallPaths.Batch) ? TestNetwork.Reply(400)
            : null;
        ExpectError("HTTP4xx");
        Tap(All<UITab>()[2]);
        Tap(All<UITab>()[2]);
        Until(() => Cards.Count == 1);
        Assert.Equal(2000ul, Village.Ambassadors[0].Earnings);
        Keep("alone");
    }

    [Fact]
    public void Without_an_answer_the_wheel_turns_until_a_page_is_tapped()
    {
        OpenHall();
        Network.Refuse(UnionHallPaths.PlayerOffers);
        ExpectError("HTTP4xx");
        Tap(All<UITab>()[1]);
        Assert.True(Sees("UnionWindow/cards/loadingIndicator"));
        Network.Intercept = null;
        Tap(All<UITab>()[1]);
        Assert.True(Sees("UnionWindow/cards/emptyText"));
        Keep("nobody");
        Tap("UnionWindow/leaderboardButton");
        Assert.IsType<LeaderboardWindow>(TopWindow);
    }

    [Fact]
    public void A_full_hall_makes_its_cards_as_the_player_scrolls()
    {
        OpenHall(graduates: 30);
        Assert.InRange(Cards.Count, 7, 12);

        var view = Find("UnionWindow/cards").Tree().OfType<ScrollView>().Single();
        for (var swipe = 0; swipe < 20; swipe++)
        {
            view.ScrollTo(view.Range, seconds: 0.1);
            Wait(0.12);
        }

        Assert.Equal(30, Cards.Count);
        Assert.Contains("Envoy 30", Text("UnionWindow/cards"));
        Assert.True(IsInReach(ButtonOf(Cards[^1])));
    }

    static UIButton ButtonOf(Node card, string name = "unionButton") => card.Tree().OfType<UIButton>().Single(button => button.Name == name && button.Active);

    void OpenHall(int unions = 1, int graduates = 7)
    {
        Start(profile =>
        {
            profile.Statistic.MakeUnionsAmbassador = unions;
            profile.Village.Ambassadors.AddRange(Enumerable.Range(1, graduates).Select(id => NewGraduate(id, 1000 / (ulong)id, (Rarity)((44 - id) % 11))));
        });
        Show<UnionWindow>();
    }

    void Publish(Node card)
    {
        Tap(ButtonOf(card));
        Tap("UnionRequestWindow/requestButton");
    }
}
