namespace Velmorin.SharedRules;

/// <summary>The server's answer for any leaderboard.</summary>
public sealed class RankingDTO
{
    /// <summary>The best first.</summary>
    public List<PlayerRankingInfoDTO> Top = [];

    /// <summary>The row of the player who asked. An answer without it is not valid.</summary>
    public PlayerRankingInfoWithPositionDTO MyData = null!;
}

public class PlayerRankingInfoDTO
{
    public string PlayerRedeem = "";
    public string PlayerName = "";

    /// <summary>The address of the portrait.</summary>
    public string PlayerImage = "";
    public string PlayerServer = "";
    public ulong RankingValue;
}

public sealed class PlayerRankingInfoWithPositionDTO : PlayerRankingInfoDTO
{
    public const int NoPlace = int.MaxValue;

    /// <summary>Counted from 1.</summary>
    public int Position;
    public bool RewardClaimed;

    public static bool IsPlace(int position) => position is > 0 and < NoPlace;
}
