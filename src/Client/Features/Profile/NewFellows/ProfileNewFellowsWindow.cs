namespace Velmorin.Client.Features;

/// <summary>The fellows who come with a rank; those who have come stand first.</summary>
public sealed class ProfileNewFellowsWindow(GameUi ui) : UIWindowBase
{
    readonly Row fellows = new(22, Align.Start) { Padding = new(20, 20, 20, 0) };
    [Unnamed] readonly ScrollView viewport = new() { Vertical = false, Horizontal = true, CentersWhatFits = true };

    protected override Node Layout()
    {
        viewport.Add(fellows);
        return new Dialog("#profile_rank_fellows", width: 1444, height: 850, icon: "fellows") { viewport.Fill(new Padding(18, 130, 18, 20)).Floating() };
    }

    protected override void PrepareForShow()
    {
        var ranks = ui.Player.Table<ProfileConfigsProvider>().LevelsWithFellows;
        fellows.Show(ranks.OrderByDescending(row => ui.Player.Profile.HasFellow(row.fellow_id)).ThenBy(row => row.level),
            () => new ProfileNewFellowsWindowElement(ui),
            (element, row) => element.Init(row.fellow_id, ranks.First(first => first.fellow_id == row.fellow_id).level, Get));
    }

    void Get(string fellowId)
    {
        if (ui.Player.Profile.HasFellow(fellowId)) return;
        HideWindow();
        ui.Claim(new ProfileAddFellowForRankCommand { FellowId = fellowId }, [new RewardBase(RewardType.Fellow, fellowId, 1)]);
    }
}
