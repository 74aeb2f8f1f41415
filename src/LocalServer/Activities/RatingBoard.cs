namespace Velmorin.LocalServer;

/// <summary>One rating in one run of its event.</summary>
/// <param name="FrozenAt">When the claim phase begins.</param>
sealed record RatingBoard(ServerActivityResponseDTO Run, RatingRewardsConfigData Rating, DateTime FrozenAt);

/// <param name="Players">Whose place it is.</param>
sealed record RatingRow(IReadOnlyList<Guid> Players, DateTime ReachedAt, PlayerRankingInfoDTO Info)
{
    /// <summary>All players of a game server as one, with the face of the best.</summary>
    public static RatingRow OfServer(string server, IEnumerable<RatingRow> members)
    {
        var rows = members.ToList();
        return new RatingRow([.. rows.SelectMany(row => row.Players)], rows.Max(row => row.ReachedAt), new PlayerRankingInfoDTO
        {
            PlayerRedeem = server,
            PlayerName = server,
            PlayerImage = rows.MaxBy(row => row.Info.RankingValue)!.Info.PlayerImage,
            PlayerServer = server,
            RankingValue = ulong.CreateSaturating(rows.Sum(row => (decimal)row.Info.RankingValue)),
        });
    }
}
