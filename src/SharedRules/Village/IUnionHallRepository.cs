namespace Velmorin.SharedRules;

/// <summary>The market of ambassadors who look for a partner.</summary>
public interface IUnionHallRepository
{
    Task<AmbassadorsUnionOfferRepositoryData> CreateOfferAsync(AmbassadorsUnionOfferRepositoryData offerRepositoryData);

    Task<List<AmbassadorsUnionOfferRepositoryData>> GetOffersByIdsAsync(List<Guid> offerIds);

    Task<AmbassadorsUnionOfferRepositoryData?> GetOfferAsync(Guid offerId);

    Task<List<AmbassadorsUnionOfferRepositoryData>> GetAvailableOffersAsync(Guid excludePlayerId, int randomIndex, string configsHash);

    Task<List<AmbassadorsUnionOfferRepositoryData>> GetPlayerOffersAsync(Guid playerId);

    Task DeleteOffersAsync(List<Guid> offerIds);

    Task UpdateOfferStatusAsync(Guid offerId, AmbassadorsUnionOfferDTO.OfferStatus newStatus,
        AcceptUnionOfferRequestDTO acceptedByPlayerName);
}

public sealed class NoUnionHall : IUnionHallRepository
{
    static readonly Task<List<AmbassadorsUnionOfferRepositoryData>> None = Task.FromResult(new List<AmbassadorsUnionOfferRepositoryData>());

    public Task<AmbassadorsUnionOfferRepositoryData> CreateOfferAsync(AmbassadorsUnionOfferRepositoryData offerRepositoryData) =>
        Task.FromResult(offerRepositoryData);

    public Task<List<AmbassadorsUnionOfferRepositoryData>> GetOffersByIdsAsync(List<Guid> offerIds) => None;

    public Task<AmbassadorsUnionOfferRepositoryData?> GetOfferAsync(Guid offerId) =>
        Task.FromResult<AmbassadorsUnionOfferRepositoryData?>(null);

    public Task<List<AmbassadorsUnionOfferRepositoryData>> GetAvailableOffersAsync(Guid excludePlayerId, int randomIndex, string configsHash) => None;

    public Task<List<AmbassadorsUnionOfferRepositoryData>> GetPlayerOffersAsync(Guid playerId) => None;

    public Task DeleteOffersAsync(List<Guid> offerIds) => Task.CompletedTask;

    public Task UpdateOfferStatusAsync(Guid offerId, AmbassadorsUnionOfferDTO.OfferStatus newStatus,
        AcceptUnionOfferRequestDTO acceptedByPlayerName) => Task.CompletedTask;
}
