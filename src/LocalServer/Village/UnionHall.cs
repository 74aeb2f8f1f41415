using Offer = Velmorin.SharedRules.AmbassadorsUnionOfferRepositoryData;
using OfferStatus = Velmorin.SharedRules.AmbassadorsUnionOfferDTO.OfferStatus;

namespace Velmorin.LocalServer;

/// <summary>
/// The market of ambassadors. Maker and accepter each settle an accepted offer with a command of their own, at any time, so it
/// stays until both have. Whose request it is comes from the session: ids in the address prove nothing.
/// Beside this file: the share of the server's own players.
/// </summary>
public sealed partial class UnionHall(GameServer server) : ServerFeature(server), IUnionHallRepository
{
    /// <summary>Far above what the game lets anybody type; names that it draws have no limit.</summary>
    const int LongestName = 64;

    /// <summary>After the offer's end: how long it waits for an accepter whose command never came.</summary>
    static readonly TimeSpan accepterHasTime = TimeSpan.FromDays(7);

    static readonly HashSet<string> portraits =
    [
        .. Enumerable.Range(1, VillageCommandProcessor.AmbassadorPortraits).SelectMany(number => new[]
        {
            VillageCommandProcessor.GetAmbassadorPortrait(isFemale: true, number), VillageCommandProcessor.GetAmbassadorPortrait(isFemale: false, number),
        }),
    ];

    /// <summary>A side is null once it has settled, and for the server's own players, who never have to.</summary>
    public override IReadOnlyList<string> Schema =>
    [
        """
        CREATE TABLE union_offers (
            id TEXT PRIMARY KEY,
            server TEXT NOT NULL,
            only_for TEXT,
            maker_id TEXT,
            accepter_id TEXT,
            is_accepted INTEGER NOT NULL,
            expires_at TEXT NOT NULL,
            offer TEXT NOT NULL)
        """,
    ];

    TimeSpan OfferLifetime => TimeSpan.FromSeconds(Config<Constants>().embassy_union_offer_lifetime);

    /// <summary>Times are kept in whole seconds.</summary>
    DateTime ThisSecond => Now.AddTicks(-(Now.Ticks % TimeSpan.TicksPerSecond));

    public override void Map(GameApi api)
    {
        api.Get(UnionHallPaths.PlayerOffers, _ => WithoutMakers(GetPlayerOffersAsync(Caller.Id)));
        api.Get(UnionHallPaths.Offers, call => WithoutMakers(GetAvailableOffersAsync(Caller.Id, call.Int("randomIndex"), Caller.Profile.ConfigsHash)));
        api.Post(UnionHallPaths.Offer, call => Publish(call.Body<CreateOfferRequestDto>()));
        api.Post(UnionHallPaths.Accept + "{id}", call => Accept(call.Guid("id"), call.Body<AcceptUnionOfferRequestDTO>()));
        api.Delete(UnionHallPaths.Offer + "/{id}", call => Withdraw(call.Guid("id")));
        api.Delete(UnionHallPaths.Batch, call =>
            (call.Body<BatchCancelRequestDto>().OfferIds ?? throw new Refusal("OfferIds is missing.")).ForEach(DeleteOwnOpenOffer));
    }

    public override RulesStores AddStores(RulesStores stores) => stores with { UnionHall = this };

    /// <summary>An ambassador has one offer at most: a second one leaves the first as it is.</summary>
    public Task<Offer> CreateOfferAsync(Offer offerRepositoryData) => Task.FromResult(
        OwnOffers().Find(offer => offer.AmbassadorId == offerRepositoryData.AmbassadorId) ?? Store(offerRepositoryData, Caller.Id, onlyFor: null));

    /// <summary>Only an accepted offer, and only for a side that has not settled it.</summary>
    public Task<Offer?> GetOfferAsync(Guid offerId) => Task.FromResult(FindUnsettled(offerId));

    public Task<List<Offer>> GetOffersByIdsAsync(List<Guid> offerIds) => Task.FromResult(offerIds.Select(FindUnsettled).OfType<Offer>().ToList());

    /// <summary>Those of real players first. Each index goes on where the one before it ended, round and round.</summary>
    public Task<List<Offer>> GetAvailableOffersAsync(Guid excludePlayerId, int randomIndex, string configsHash)
    {
        if (randomIndex < 0) throw new Refusal("randomIndex is below 0.");

        Db.Execute($"DELETE FROM union_offers WHERE maker_id IS NULL AND expires_at < {Now - accepterHasTime}");
        RefillBotOffers();
        var open = OpenOffers();
        var count = Math.Min(open.Count, Config<Constants>().union_offer_ambassadors_limit);
        return Task.FromResult(Enumerable.Range(0, count).Select(i => open[(int)(((long)randomIndex * count + i) % open.Count)]).ToList());
    }

    /// <summary>Open, lapsed and accepted ones, until the caller has settled them.</summary>
    public Task<List<Offer>> GetPlayerOffersAsync(Guid playerId)
    {
        OwnOffers().ForEach(LetBotAnswer);
        return Task.FromResult(OwnOffers());
    }

    /// <summary>Settles the caller's side. An offer of others is left alone.</summary>
    public Task DeleteOffersAsync(List<Guid> offerIds)
    {
        foreach (var id in offerIds)
        {
            DeleteOwnOpenOffer(id);
            Db.Execute($"UPDATE union_offers SET maker_id = nullif(maker_id, {Caller.Id}), accepter_id = nullif(accepter_id, {Caller.Id}) WHERE id = {id}");
            Db.Execute($"DELETE FROM union_offers WHERE id = {id} AND is_accepted AND maker_id IS NULL AND accepter_id IS NULL");
        }

        return Task.CompletedTask;
    }

    public Task UpdateOfferStatusAsync(Guid offerId, OfferStatus newStatus, AcceptUnionOfferRequestDTO acceptedByPlayerName)
    {
        Accept(offerId, newStatus == OfferStatus.Selected ? acceptedByPlayerName : throw new Refusal("An offer can't be opened again."));
        return Task.CompletedTask;
    }

    void Publish(CreateOfferRequestDto request)
    {
        var earnings = Math.Min(request.Earnings, Caller.Profile.Village.FindAmbassador(request.AmbassadorId)?.Earnings ?? 0);
        if (request.Requirement > earnings) throw new Refusal("The requirement is above the ambassador's own earnings.");
        if (!Enum.IsDefined(request.Rarity)) throw new Refusal("There is no such rarity.");
        if (!portraits.Contains(request.Portrait) && request.Portrait != Server.Rules.FamilyModule.FirstAmbassadorPortrait(Caller.Profile))
        {
            throw new Refusal("There is no such portrait.");
        }

        _ = CreateOfferAsync(new()
        {
            Id = Guid.NewGuid(),
            PlayerId = Caller.Id,
            CreatedPlayerName = Name(request.PlayerName),
            AmbassadorId = request.AmbassadorId,
            AmbassadorName = Name(request.AmbassadorName),
            Earnings = earnings,
            Portrait = request.Portrait,
            Requirement = request.Requirement,
            Rarity = request.Rarity,
            CreatedAt = ThisSecond,
            ExpiresAt = ThisSecond + OfferLifetime,
        });
    }

    void Accept(Guid id, AcceptUnionOfferRequestDTO request)
    {
        // The answer to the first attempt was lost.
        if (Db.Number($"SELECT 1 FROM union_offers WHERE id = {id} AND accepter_id = {Caller.Id}") == 1) return;

        var offer = OpenOffers().Find(open => open.Id == id) ?? throw new Refusal("The offer is not open.");
        var single = Caller.Profile.Village.Ambassadors.Where(ambassador => !ambassador.IsSettled);
        var earnings = Math.Min(request.AcceptedPlayerEarnings, single.Select(ambassador => ambassador.Earnings).DefaultIfEmpty().Max());
        if (earnings < offer.Requirement) throw new Refusal("The ambassador earns less than the offer requires.");

        MarkAccepted(offer, Caller.Id, Name(request.PlayerName), earnings);
    }

    void Withdraw(Guid id)
    {
        if (FindUnsettled(id)?.PlayerId == Caller.Id) throw new Refusal("The offer was accepted meanwhile.");

        DeleteOwnOpenOffer(id);
    }

    void MarkAccepted(Offer offer, Guid? accepterId, string name, ulong earnings)
    {
        (offer.Status, offer.AcceptedPlayerName, offer.AcceptedPlayerEarnings) = (OfferStatus.Selected, name, earnings);
        Db.Execute($"UPDATE union_offers SET is_accepted = 1, accepter_id = {accepterId}, offer = {RulesJson.Write(offer)} WHERE id = {offer.Id}");
    }

    Offer Store(Offer offer, Guid? makerId, Guid? onlyFor)
    {
        Db.Execute($"""
            INSERT INTO union_offers VALUES ({offer.Id}, {Caller.ServerName}, {onlyFor}, {makerId}, NULL, 0, {offer.ExpiresAt}, {RulesJson.Write(offer)})
            """);
        return offer;
    }

    void DeleteOwnOpenOffer(Guid id) => Db.Execute($"DELETE FROM union_offers WHERE id = {id} AND maker_id = {Caller.Id} AND NOT is_accepted");

    List<Offer> OwnOffers() => Offers($"SELECT offer FROM union_offers WHERE maker_id = {Caller.Id} ORDER BY rowid");

    /// <summary>What the caller may accept.</summary>
    List<Offer> OpenOffers() => Offers($"""
        SELECT offer FROM union_offers
        WHERE server = {Caller.ServerName} AND ifnull(only_for, {Caller.Id}) = {Caller.Id} AND maker_id IS NOT {Caller.Id}
        AND NOT is_accepted AND expires_at > {Now} ORDER BY maker_id IS NULL, rowid
        """);

    Offer? FindUnsettled(Guid id) =>
        Offers($"SELECT offer FROM union_offers WHERE id = {id} AND is_accepted AND {Caller.Id} IN (maker_id, accepter_id)").FirstOrDefault();

    List<Offer> Offers(FormattableString sql) => Db.All(sql, row => RulesJson.Read<Offer>(row.GetString(0))!);

    /// <summary>A list of the base record is written without the makers' ids.</summary>
    static List<AmbassadorsUnionOfferDTO> WithoutMakers(Task<List<Offer>> found) => [.. found.Result];

    static string Name(string? name) => name is { Length: <= LongestName } ? name : throw new Refusal("A name is missing or too long.");
}
