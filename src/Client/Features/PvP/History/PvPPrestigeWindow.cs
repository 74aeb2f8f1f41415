namespace Velmorin.Client.Features;

/// <summary>Fights of late: those that the player took part in, or those of others, each of which the special deck may answer.</summary>
public sealed class PvPPrestigeWindow(GameUi ui, GameRequestSender requests, PvPRepositoriesCollection opponents) : UIWindowBase<PvPPrestigeWindow.ShowData>
{
    public sealed record ShowData(bool IsMyRepots) : IShows<PvPPrestigeWindow>;

    readonly Label titleText = new(Texts.WindowTitle);
    readonly Label secondTitleText = new Label(Texts.Title(32, Colors.Cream)).Shrinking();
    readonly Label lastFightLabel = new(Texts.TooltipTitle);
    readonly Label lastFightName = new(Texts.Strong(25, Colors.White)) { Tags = false };
    readonly UIButton reFightButton = Buttons.Main("#pvp_answer");
    readonly ScrollList elements = new();
    readonly EmptyNote emptyText = new();
    readonly Picture loadingContainer = new Picture("ships-wheel").Turning();

    protected override void PrepareForShow()
    {
        (titleText.Text, secondTitleText.Text) = Data.IsMyRepots
            ? ("#pvp_my_reports_window_title", "#pvp_my_reports_window_title2")
            : ("#pvp_prestige_history_title", "#pvp_prestige_history_requirements");
        loadingContainer.Active = true;
        elements.Active = emptyText.Active = lastFightLabel.Active = lastFightName.Active = reFightButton.Active = false;
        Showing.Start(InitScroll);
    }

    /// <summary>Without an answer the wheel goes on turning.</summary>
    async Task InitScroll(CancellationToken token)
    {
        var answer = await requests.Get<List<PvPHistoryDataDTO>>(Data.IsMyRepots ? PvPPaths.History : PvPPaths.TopHistory, token);
        if (token.IsCancellationRequested) return;
        if (answer is not { isSuccess: true, data: { } reports })
        {
            LogUtil.LogError(this, "Can not get PvPPrestige");
            return;
        }
        (loadingContainer.Active, elements.Active, emptyText.Active) = (false, true, reports.Count == 0);
        elements.Show(reports, () => new PvPPrestigeWindowElement(ui), (row, report) => row.Init(report, Data.IsMyRepots ? null : () => OpenBuildDeckWindow(report)));
        elements.Unfold();
        if (!Data.IsMyRepots) ShowLastVisitor(reports.Where(report => report.DefenderName == ui.Player.Profile.Profile.PlayerName).MaxBy(TimeOf));
    }

    static DateTime TimeOf(PvPHistoryDataDTO report) => report.CreatedAt.ToDateTimeISOFormat();

    void ShowLastVisitor(PvPHistoryDataDTO? visit)
    {
        lastFightLabel.ShowText(visit is null ? "#pvp_no_last_visitor" : "#pvp_last_visitor");
        lastFightName.ShowText(visit?.InitiatorName ?? "");
        reFightButton.Active = visit is not null;
        reFightButton.SetOnClickAction(() => OpenBuildDeckWindow(visit!));
    }

    /// <summary>The opponent comes while the player chooses the crew.</summary>
    void OpenBuildDeckWindow(PvPHistoryDataDTO report)
    {
        Life.Start(() => opponents.LoadOpponent(report.Id));
        ui.Show(new PvPBuildDeckWindow.ShowData(PvPUtils.SpecialDeckId, report.Id));
    }

    protected override Node Layout()
    {
        var night = Tone.Sea.Box.To;
        var banner = new PictureStrip(140, new Picture(ArenaLook.Scene).AtCenter(0, -20, 1600, 900))
        {
            new Shape(new(Form.Rectangle, new Fill(night, night.WithAlpha(20), 90, night.WithAlpha(225), 0.65f))).Fill(),
            new Row(20) { new Column(4) { secondTitleText, new Row(10) { lastFightLabel, lastFightName } }.Growing(), reFightButton }.Padded(new(30, 0)).Fill(),
        };
        return new Dialog(heading: titleText, width: 1300, height: 980, icon: "megaphone", gap: 8)
        {
            banner,
            new Node { elements.Fill(), emptyText.AtCenter(), loadingContainer.AtCenter(0, 0, 160, 160) }.Growing(),
        };
    }
}
