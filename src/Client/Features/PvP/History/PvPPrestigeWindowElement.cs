namespace Velmorin.Client.Features;

/// <summary>One fight of late: who began it, against whom, how well, and when.</summary>
public sealed class PvPPrestigeWindowElement(GameUi ui) : ListRow
{
    readonly Avatar avatar = new(96);
    readonly Label rankText = new(Texts.RowTitle with { Color = Colors.Hex(0xCE7100) });
    readonly Label initiatorNameText = new(Texts.RowTitle) { Fit = TextFit.Shrink, Tags = false };
    readonly Label fightInfoText = new(Texts.Muted) { Fit = TextFit.Shrink, Tags = false };
    readonly Label timeText = new(Texts.Small);
    readonly UIButton fightButton = Buttons.Second("#pvp_answer", ButtonSize.Small with { MinWidth = 180 });

    /// <param name="answer">Null for a report that is only read.</param>
    public void Init(PvPHistoryDataDTO report, Action? answer)
    {
        (avatar.Address, rankText.Text, initiatorNameText.Text) = (report.InitiatorAvatar, ui.LevelText(report.InitiatorRank), report.InitiatorName);
        fightInfoText.Text = ui.Localization.GetTranslation("#pvp_history_info", report.DefenderName, report.InitiatorDefeatedCount, report.DefenderName);
        timeText.Text = ui.Localization.GetTranslation("#time_ago", ui.TimeText(ui.Player.Now - report.CreatedAt.ToDateTimeISOFormat()));
        fightButton.Active = answer is not null;
        fightButton.SetOnClickAction(answer);
    }

    protected override Node Layout() => new Row(20)
    {
        avatar,
        new Column { new Row(10) { rankText, initiatorNameText.Growing() }, fightInfoText }.Growing(),
        timeText,
        fightButton,
    };
}
