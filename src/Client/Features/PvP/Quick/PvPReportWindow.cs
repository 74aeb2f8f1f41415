namespace Velmorin.Client.Features;

/// <summary>How one ready crew fared. Influence and rewards are those of all its fights together.</summary>
/// <param name="WinStreak">Right after its fight; above 0 for a win.</param>
public sealed record PvPFightReportData(int DeckId, int WinStreak, string OpponentName, string OpponentAvatar, int MyInfluenceDifference,
    int OpponentInfluenceDifference, int PvPTimes, List<RewardBase> Rewards);

/// <summary>What the ready crews have brought home.</summary>
public sealed class PvPReportWindow(GameUi ui) : UIWindowBase<PvPReportWindow.ShowData>
{
    const double RowInterval = 0.1;

    public sealed record ShowData(List<PvPFightReportData> Report) : IShows<PvPReportWindow>;

    readonly ScrollList elements = new(new Column(14) { Padding = 12 }) { MaxHeight = 760 };
    readonly UIButton okButton = Buttons.Main("#label_ok", ButtonSize.Normal with { MinWidth = 380 }).HidesWindow().AnswersEnter();

    protected override void OnShowStart()
    {
        elements.View.Offset = Vector2.Zero;
        elements.Show(Data.Report.Index(), () => new PvPReportWindowElement(ui), (row, fight) =>
        {
            row.Init(fight.Item);
            row.FadeIn(fight.Index * RowInterval);
        });
        this.PlaySound(Data.Report.Exists(fight => fight.WinStreak > 0) ? "victory" : "defeat");
    }

    protected override Node Layout() => new Dialog("#pvp_report_title", width: 1400, icon: "handshake", gap: 10)
    {
        elements,
        okButton.Centered(),
    };
}
