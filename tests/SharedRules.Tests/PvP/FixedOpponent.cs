/*
 * Replaces the PvP storage in tests: each request for an opponent gets the same army whatever the
 * player, server or version, and a change of influence is only remembered, not applied to anyone.
 */
namespace Velmorin.SharedRules.Tests;

/// <summary>An arena with one opponent, whose fellows have these powers. Keeps what the fights report.</summary>
public sealed class FixedOpponent(params ulong[] powers) : IPvPRepositoriesCollection
{
    /// <summary>
    /// The fellows share one id, so only position and power tell them apart.
    /// </summary>
    public LoadPvPPlayerResponseDTO Opponent { get; } =
        new("Saltpetal", "player_portrait_1", "ABCDEF", [.. powers.Select(power => new PvPPlayerFellowDTO("kofi", 1, power))]);

    /// <summary>
    /// Overwritten by each report. It starts as (0, 0, 0), which a fight with an empty deck reports
    /// too.
    /// </summary>
    public (int Defeated, int Mine, int Theirs) LastReport { get; private set; }

    public Task<LoadPvPPlayerResponseDTO?> GetOpponent(Guid playerId, string serverName, string clientVersion, LoadPvPPlayerRequestDTO request) =>
        Task.FromResult<LoadPvPPlayerResponseDTO?>(Opponent);

    public Task ChangeInfluence(Guid playerId, string serverName, int defeatedCount, int playerInfluenceChange, int opponentInfluenceChange,
        string clientVersion, List<UpdateRatingData> ratings, string configsHash)
    {
        LastReport = (defeatedCount, playerInfluenceChange, opponentInfluenceChange);
        return Task.CompletedTask;
    }
}
