namespace Velmorin.LocalServer;

/// <summary>What a player is shown of any ranking.</summary>
static class Leaderboard
{
    const int TopRows = 100;

    /// <param name="rows">The best first.</param>
    /// <param name="mine">The index of the player's own row; below 0 without one.</param>
    public static RankingDTO For(VelmorinGameProfile player, List<PlayerRankingInfoDTO> rows, int mine, bool rewardClaimed = false) => new()
    {
        Top = [.. rows.Take(TopRows)],
        MyData = new PlayerRankingInfoWithPositionDTO
        {
            PlayerRedeem = player.PlayerRedeem,
            PlayerName = player.Profile.PlayerName,
            PlayerImage = player.Profile.ProfileImage,
            PlayerServer = player.ServerName,
            RankingValue = mine < 0 ? 0 : rows[mine].RankingValue,
            Position = PlaceAt(mine),
            RewardClaimed = rewardClaimed,
        },
    };

    public static int PlaceAt(int index) => index < 0 ? PlayerRankingInfoWithPositionDTO.NoPlace : index + 1;
}
