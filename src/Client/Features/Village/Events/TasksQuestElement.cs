namespace Velmorin.Client.Features;

/// <summary>A task, the points that it earns each time, and those that it has earned.</summary>
public sealed class TasksQuestElement : ListRow
{
    /// <summary>A task that may be repeated so often has no end to speak of.</summary>
    const int Endless = 10000;

    readonly GameUi ui;
    readonly Label tittleQuest = new Label(Texts.RowTitle).Shrinking();
    readonly Label pointRewardText = new Label(Texts.Strong(26, Colors.DeepSea).InMiddle()).Shrinking();
    readonly Label pointObtainText = new Label(Texts.Strong(26, Colors.PositiveOnCream).InMiddle()).Shrinking();
    readonly UIButton goToButton = Buttons.Quiet("#label_go", ButtonSize.Small);

    public TasksQuestElement(GameUi ui)
    {
        this.ui = ui;
        Add(new Row(18)
        {
            tittleQuest.Growing(),
            Titled("#embassy_task_each", pointRewardText),
            Titled("#embassy_task_earned", pointObtainText),
            goToButton.Sized(176, ButtonSize.Small.Height),
        });

        static Column Titled(string title, Label value)
        {
            var column = new Column { new Label(Texts.Small.InMiddle(), title).Shrinking(), value };
            column.Width = 190;
            return column;
        }
    }

    /// <param name="onGo">After the player has set out for the goal.</param>
    public void InitTask(QuestDataWrapper task, Action onGo)
    {
        var quest = task.ConfigData.questConfigData;
        long points = int.TryParse(task.ConfigData.rewards.FirstOrDefault()?.RewardValue, CultureInfo.InvariantCulture, out var value) ? value : 0;
        var earned = (task.ServerDataData.RepeatCount * points).Digits();
        var hasEnd = quest.rep_limit < Endless;
        tittleQuest.Text = hasEnd ? task.GetDescription(ui.Localization) : quest.GetDescription(ui.Localization);
        pointRewardText.Text = Points(points.Digits());
        pointObtainText.Text = Points(hasEnd ? $"{earned}/{(points * Math.Max(1, quest.rep_limit)).Digits()}" : earned);
        goToButton.Active = ui.KnowsWayTo(quest.QuestProgressConfigData);
        goToButton.SetOnClickAction(() =>
        {
            ui.GoToGoal(quest.QuestProgressConfigData);
            onGo();
        });
    }

    string Points(string amount) => ui.Localization.ApplyEndings($"{amount} {ui.Localization.GetTranslation("#points")}");
}
