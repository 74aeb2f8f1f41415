namespace Velmorin.SharedRules;

/// <summary>One fight in the arena's histories.</summary>
/// <param name="Id">The history id of a fight back against its initiator.</param>
/// <param name="InitiatorAvatar">The address of a picture.</param>
public sealed record PvPHistoryDataDTO(Guid Id, string CreatedAt, int InitiatorRank, string InitiatorName, string InitiatorAvatar,
    string InitiatorRedeem, int InitiatorDefeatedCount, string DefenderName);
