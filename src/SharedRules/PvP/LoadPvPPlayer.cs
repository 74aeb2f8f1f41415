namespace Velmorin.SharedRules;

public sealed class LoadPvPPlayerRequestDTO(Guid historyId)
{
    /// <summary>The history entry that is fought back against; empty for an ordinary opponent.</summary>
    public Guid HistoryId { get; set; } = historyId;
}

public sealed class LoadPvPPlayerResponseDTO(string opponentName, string opponentAvatar, string opponentRedeem,
    List<PvPPlayerFellowDTO> opponentArmy)
{
    public string OpponentName { get; set; } = opponentName;
    public string OpponentAvatar { get; set; } = opponentAvatar;
    public string OpponentRedeem { get; set; } = opponentRedeem;

    /// <summary>In fighting order.</summary>
    public List<PvPPlayerFellowDTO> OpponentArmy { get; set; } = opponentArmy;

    /// <summary>A duel uses the powers up, so it fights with copies.</summary>
    public static List<PvPPlayerFellowDTO> GetArmyCopy(List<PvPPlayerFellowDTO> army) =>
        army.Select(fellow => new PvPPlayerFellowDTO(fellow.Id, fellow.Level, fellow.Power)).ToList();
}

public sealed class PvPPlayerFellowDTO(string id, int level, ulong power)
{
    public string Id { get; set; } = id;
    public int Level { get; set; } = level;
    public ulong Power { get; set; } = power;
}
