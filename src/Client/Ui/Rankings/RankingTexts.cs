namespace Velmorin.Client.Ui;

/// <summary>How the answer for a leaderboard is put into words.</summary>
public static class RankingTexts
{
    /// <summary>An income, a stage or a plain amount.</summary>
    /// <param name="rankingType">An activity's name, or that of a lasting ranking.</param>
    public static string RankingValueText(this GameUi ui, string rankingType, ulong value) => rankingType switch
    {
        "Statistic.MaxIncome" or "ranking_rush_village_earning" => ui.Text("#income_description_short", value.Short()),
        "ranking_rush_stage" => StageUtils.GetStepForUI(value),
        _ => value.Short(),
    };

    /// <summary>The player's own place: "5", or "none yet".</summary>
    public static string PlaceText(this GameUi ui, RankingDTO ranking) =>
        ranking.HasPlace() ? ranking.MyData.Position.Digits() : ui.Localization.GetTranslation("#rating_place_no");

    public static bool HasPlace(this RankingDTO ranking) => PlayerRankingInfoWithPositionDTO.IsPlace(ranking.MyData.Position);

    /// <summary>The best players, for the podium and the rows.</summary>
    public static List<Ranked> RowsOf(this GameUi ui, RankingDTO ranking, string rankingType, string icon, bool withServers = false) =>
    [
        .. ranking.Top.Select((entry, index) => new Ranked(index + 1, entry.PlayerName, entry.PlayerImage, icon,
            ui.RankingValueText(rankingType, entry.RankingValue), entry.PlayerRedeem == ui.Player.Profile.PlayerRedeem,
            withServers ? entry.PlayerServer : "")),
    ];
}
