namespace Velmorin.SharedRules;

/// <summary>Where the client reaches the server's union hall. The server knows the player from the session, whatever id is named.</summary>
public static class UnionHallPaths
{
    public const string PlayerOffers = "UnionHall/player_offers";
    public const string Offers = "UnionHall/offers";
    public const string Offer = "UnionHall/offer";
    public const string Batch = "UnionHall/offers/batch";

    /// <summary>Followed by the offer's id.</summary>
    public const string Accept = "UnionHall/offer/accept/";

    public static string PlayerOffersOf(string userId) => $"{PlayerOffers}?playerId={Uri.EscapeDataString(userId)}";

    /// <param name="randomIndex">How often the player has asked for others.</param>
    public static string OffersFor(string userId, int randomIndex, string configsHash) => FormattableString.Invariant(
        $"{Offers}?excludePlayerId={Uri.EscapeDataString(userId)}&randomIndex={randomIndex}&configsHash={Uri.EscapeDataString(configsHash)}");

    public static string AcceptOf(Guid offerId) => Accept + offerId;

    public static string WithdrawalOf(Guid offerId, string userId) => $"{Offer}/{offerId}?playerId={Uri.EscapeDataString(userId)}";
}
