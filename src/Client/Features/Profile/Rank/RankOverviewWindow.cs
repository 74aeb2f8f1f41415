/*
 * Opens at the player's own rank and leafs through the table from there. Both ways go through
 * ShowRank, which stores the rank, fills the page and hides the arrow that would lead out of the
 * table.
 */
namespace Velmorin.Client.Features;

/// <summary>All ranks to leaf through, each with the limits that it sets.</summary>
public sealed partial class RankOverviewWindow(GameUi ui) : UIWindowBase
{
    const float Slide = 120;

    int rank;

    protected override void OnCreated()
    {
        leftButton.SetOnClickAction(() => Turn(-1));
        rightButton.SetOnClickAction(() => Turn(1));
    }

    protected override void PrepareForShow() => ShowRank(ui.Player.Profile.Profile.PlayerRank);

    /// <summary>
    /// Does not check the range itself; it relies on ShowRank having hidden the arrow at either
    /// end.
    /// </summary>
    void Turn(int by)
    {
        ShowRank(rank + by);
        page.Arrive(from: new(by * Slide, 0));
        this.PlaySound("page_turn");
    }

    void ShowRank(int shown)
    {
        var ranks = ui.Player.Table<ProfileConfigsProvider>().profileLevels;
        // The field is set within the lookup. For rank 1 there is no row 0, so before is null and
        // no limit counts as grown.
        var (row, before) = (ranks[rank = shown], ranks.GetValueOrDefault(shown - 1));
        (leftButton.Active, rightButton.Active) = (rank > 1, rank < ranks.Count);
        (medal.Rank, levelText.Text, rankName.Text) = (rank, ui.Text("#profile_short_level_number", rank.Digits()), RankMedal.NameOf(rank));
        dateLimit.Show(row.dp_limit, before?.dp_limit);
        roamingLimit.Show(row.roaming_stamina_limit, before?.roaming_stamina_limit);
        lessonLimit.Show(row.tp_limit, before?.tp_limit);
        lessonExperience.Show(row.exp_for_education, before?.exp_for_education);
    }
}
