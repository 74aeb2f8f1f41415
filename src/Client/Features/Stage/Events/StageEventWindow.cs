namespace Velmorin.Client.Features;

/// <summary>An event that the player answers.</summary>
public abstract class StageEventWindow(GameUi ui) : UIWindowBase<StageRandomEventsConfigData>
{
    protected readonly Label titleLabel = new(Texts.WindowTitle);
    protected readonly Label descriptionLabel = new(Texts.DialogText);

    protected GameUi Ui => ui;

    protected override void PrepareForShow() => (titleLabel.Text, descriptionLabel.Text) = (Data.TitleKey(), Data.DescriptionKey());

    /// <summary>Once: a second tap would answer the next event of the same kind.</summary>
    protected void Answer(CommandDataBase command, bool isWin)
    {
        if (IsLeaving) return;
        if (ui.Player.Execute(command)) ui.Show(new StageEventRewardWindow.ShowData(Data, isWin, Data.ResultKey(isWin)));
        HideWindow();
    }
}
