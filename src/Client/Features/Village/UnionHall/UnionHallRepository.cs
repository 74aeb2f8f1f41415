/*
 * Lets the pairing command run on the client by holding offers in memory, where its handler can
 * look them up. UnionHallRequests adds an offer right before it executes the command, which names
 * the offer by id. GetOfferAsync then answers from the dictionary and DeleteOffersAsync empties it
 * again. The other queries belong to the server and throw.
 */
using StoredOffer = Velmorin.SharedRules.AmbassadorsUnionOfferRepositoryData;

namespace Velmorin.Client.Features;

/// <summary>The client's side of the offers: it holds one from just before the pairing command until its handler has read it.</summary>
public sealed class UnionHallRepository : IUnionHallRepository
{
    readonly Dictionary<Guid, AmbassadorsUnionOfferDTO> offers = [];

    /// <summary>
    /// An offer whose id is there already replaces the earlier one, where Dictionary.Add would
    /// throw.
    /// </summary>
    public void AddOffer_Client(AmbassadorsUnionOfferDTO offer) => offers[offer.Id] = offer;

    /// <summary>A copy, without its maker's id.</summary>
    public Task<StoredOffer?> GetOfferAsync(Guid offerId)
    {
        if (offers.TryGetValue(offerId, out var offer)) return Task.FromResult(RulesJson.Read<StoredOffer>(RulesJson.Write(offer)));
        LogUtil.LogErrorLine($"[VillageCommandProcessor] GetOfferAsync Offer with id {offerId} not found");
        return Task.FromResult<StoredOffer?>(null);
    }

    public Task DeleteOffersAsync(List<Guid> offerIds)
    {
        // Ids that aren't held are passed over: Remove just returns false for them.
        foreach (var id in offerIds) offers.Remove(id);
        return Task.CompletedTask;
    }

    public Task<StoredOffer> CreateOfferAsync(StoredOffer offerRepositoryData) => throw OnlyOnServer();

    public Task<List<StoredOffer>> GetOffersByIdsAsync(List<Guid> offerIds) => throw OnlyOnServer();

    public Task<List<StoredOffer>> GetAvailableOffersAsync(Guid excludePlayerId, int randomIndex, string configsHash) => throw OnlyOnServer();

    public Task<List<StoredOffer>> GetPlayerOffersAsync(Guid playerId) => throw OnlyOnServer();

    public Task UpdateOfferStatusAsync(Guid offerId, AmbassadorsUnionOfferDTO.OfferStatus newStatus, AcceptUnionOfferRequestDTO acceptedByPlayerName) =>
        throw OnlyOnServer();

    /// <summary>
    /// Returned and not thrown, so that each caller stays a single throw expression. As none of
    /// them is async, the exception leaves at the call itself and not through the task.
    /// </summary>
    static NotImplementedException OnlyOnServer() => new("Only the server keeps the union hall's offers.");
}
