namespace Velmorin.Client.Features;

/// <summary>A quest with its first reward and a bar. Its button leads to the goal, also when that is reached.</summary>
public sealed class QuestScrollElement(GameUi ui, Action onGo) : ListRow
{
    readonly RewardVisual rewardVisual = new(ui, RewardCard.InRow);
    readonly Label description = new Label(Texts.RowTitle with { Size = 27, LineHeight = 32 }).Shrinking();
    readonly UISlider progress = new();
    readonly UIButton goToButton = Buttons.Quiet("#label_go", ButtonSize.Small with { MinWidth = 176 });

    public void Init(QuestDataWrapper quest)
    {
        var state = ui.Player.StateOf(quest);
        description.Text = quest.GetDescription(ui.Localization);
        rewardVisual.Active = quest.ConfigData.rewards.Count > 0;
        if (rewardVisual.Active) rewardVisual.Init(quest.ConfigData.rewards[0]);
        progress.Init(0, state.TargetProgress);
        progress.SlideTo(state.Progress, state.TargetProgress, $"{state.Progress.Digits()}/{state.TargetProgress.Digits()}");
        goToButton.Active = ui.KnowsWayTo(state.ProgressConfigData);
        goToButton.SetOnClickAction(() =>
        {
            ui.GoToGoal(state.ProgressConfigData);
            onGo();
        });
    }

    protected override Node Layout()
    {
        (Height, progress.Width) = (DailyQuestElement.RowHeight, 530);
        return new Row(22) { rewardVisual, new Column(8) { description, progress }.Growing(), goToButton };
    }
}
