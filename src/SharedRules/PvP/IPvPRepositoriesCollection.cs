namespace Velmorin.SharedRules;

/// <summary>Where a fight gets its opponent and reports its outcome.</summary>
public interface IPvPRepositoriesCollection
{
    /// <summary>For the same player and history id exactly the army that the player's client fought.</summary>
    Task<LoadPvPPlayerResponseDTO?> GetOpponent(Guid playerId, string serverName, string clientVersion,
        LoadPvPPlayerRequestDTO request);

    Task ChangeInfluence(Guid playerId, string serverName, int defeatedCount, int playerInfluenceChange,
        int opponentInfluenceChange, string clientVersion, List<UpdateRatingData> ratings, string configsHash);
}

public sealed class NoPvP : IPvPRepositoriesCollection
{
    public Task<LoadPvPPlayerResponseDTO?> GetOpponent(Guid playerId, string serverName, string clientVersion,
        LoadPvPPlayerRequestDTO request) => Task.FromResult<LoadPvPPlayerResponseDTO?>(null);

    public Task ChangeInfluence(Guid playerId, string serverName, int defeatedCount, int playerInfluenceChange,
        int opponentInfluenceChange, string clientVersion, List<UpdateRatingData> ratings, string configsHash) =>
        Task.CompletedTask;
}
