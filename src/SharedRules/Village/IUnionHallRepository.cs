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
    static readonly Task<List<AmbassadorsUnionOfferRepositoryData>> none = Task.FromResult(new List<AmbassadorsUnionOfferRepositoryData>());

    public Task<AmbassadorsUnionOfferRepositoryData> CreateOfferAsync(AmbassadorsUnionOfferRepositoryData offerRepositoryData) =>
        Task.FromResult(offerRepositoryData);

    public Task<List<AmbassadorsUnionOfferRepositoryData>> GetOffersByIdsAsync(List<Guid> offerIds) => none;

    public Task<AmbassadorsUnionOfferRepositoryData?> GetOfferAsync(Guid offerId) =>
        Task.FromResult<AmbassadorsUnionOfferRepositoryData?>(null);

    public Task<List<AmbassadorsUnionOfferRepositoryData>> GetAvailableOffersAsync(Guid excludePlayerId, int randomIndex, string configsHash) => none;

    public Task<List<AmbassadorsUnionOfferRepositoryData>> GetPlayerOffersAsync(Guid playerId) => none;

    public Task DeleteOffersAsync(List<Guid> offerIds) => Task.CompletedTask;

    public Task UpdateOfferStatusAsync(Guid offerId, AmbassadorsUnionOfferDTO.OfferStatus newStatus,
        AcceptUnionOfferRequestDTO acceptedByPlayerName) => Task.CompletedTask;
}
