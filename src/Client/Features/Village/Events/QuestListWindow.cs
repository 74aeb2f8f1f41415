namespace Velmorin.Client.Features;

/// <summary>The tasks that earn the points of the embassy's event.</summary>
public sealed class QuestListWindow(GameUi ui, ActivitiesQuestsModule quests) : UIWindowBase
{
    public const string ActivityGroup = "embassy_tasks_points";

    public static readonly string[] QuestTypes = [QuestProgressTypes.ReceiveResource];

    readonly ScrollList containerTasks = new();
    readonly EmptyNote emptyText = new();

    public override GoToPath GetGoToPath() => new GoToPath().For(QuestTypes, prepare: _ =>
    {
        if (Windows.LastOpenedWindow != this) Life.Start(() => Windows.Show<QuestListWindow>());
    });

    protected override Node Layout() => new Dialog("#label_tasks", width: 1200, height: 880, icon: "clipboard")
    {
        containerTasks.Growing(),
        emptyText.AtCenter().Floating(),
    };

    protected override void PrepareForShow()
    {
        var tasks = quests.GetQuests(EventEmbassyTasksWindow.ActivityName, null, ActivityGroup);
        emptyText.Active = tasks.Count == 0;
        containerTasks.Show(tasks, () => new TasksQuestElement(ui), (row, task) => row.InitTask(task, HideWindow));
        containerTasks.Unfold();
    }
}
