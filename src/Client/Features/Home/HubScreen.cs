namespace Velmorin.Client.Features;

/// <summary>A main screen whose buttons lead into features. A quest that points at one of them may go on in the window behind it.</summary>
public abstract class HubScreen(GameUi ui, HubServices hub) : UIWindowBase
{
    readonly Dictionary<Entrance, UIButton> entrances = [];
    (Node Button, QuestProgressConfigData Quest)? afterShowWindow;

    protected GameUi Ui => ui;

    protected QuestGoToController GoTo => hub.GoTo;

    protected abstract string Music { get; }

    /// <summary>Features bring the quests that lead here, beside the button behind which each is done.</summary>
    public sealed override GoToPath GetGoToPath()
    {
        var path = new GoToPath();
        foreach (var target in hub.Targets.Where(target => target.Screen == GetType()))
        {
            path.For(target.QuestTypes, quest => target.Point(this, quest), _ =>
            {
                if (Windows.LastOpenedWindow != this) Come();
            });
        }
        return path;
    }

    /// <summary>The tile or house; null while the player can't go there.</summary>
    public Node? PointAt(Entrance entrance, QuestProgressConfigData quest) => PointAt(entrances[entrance], hub.WayOf(entrance).Prepare, quest);

    /// <summary>Shows the screen in place of all others, if the player may go there.</summary>
    protected abstract void Come();

    protected override void OnFocus() => Life.Start(() => hub.Sound.PlayMusic(Music));

    protected override void OnDisabled() => afterShowWindow = null;

    /// <summary>Gives the button its dot and its tap.</summary>
    /// <param name="mayEnter">Asked first at each tap.</param>
    protected void Connect(UIButton button, Entrance entrance, Func<bool>? mayEnter = null, Func<bool>? mayShowDot = null)
    {
        entrances[entrance] = button;
        button.ShowsDot(() => mayShowDot?.Invoke() != false && ui.HasDot(entrance.Dot()));
        button.SetOnClickAction(() => mayEnter?.Invoke() != false ? Enter(button, hub.WayOf(entrance).Open) : Task.CompletedTask);
    }

    protected async Task Enter(Node button, Func<Task> open)
    {
        var quest = afterShowWindow?.Button == button ? afterShowWindow.Value.Quest : null;
        if (quest is not null) afterShowWindow = null;
        await open();
        // The window may have put another over itself at once, such as the result of a walk that still waited.
        if (quest is null || Windows.LastOpenedWindow is not { } opened || opened == this || !opened.GetGoToPath().ContainsKey(quest.quest_type)) return;
        GoTo.HandOn(quest, () => Task.FromResult(opened));
    }

    /// <summary>The target of a quest's pointer. The window behind it loads meanwhile, and points on if it answers the quest too.</summary>
    protected Node? PointAt(Node button, Func<Task>? prepare, QuestProgressConfigData quest)
    {
        if (!Active || !button.Active) return null;
        if (prepare is not null) Life.Start(prepare);
        afterShowWindow = (button, quest);
        return button;
    }
}

/// <summary>What a <see cref="HubScreen"/> needs besides the player.</summary>
public sealed record HubServices(IEnumerable<EntranceWay> Ways, IEnumerable<HubTarget> Targets, QuestGoToController GoTo,
    VillageQuestsRoadmapService Roadmap, SoundManager Sound)
{
    public EntranceWay WayOf(Entrance entrance) => Ways.Last(way => way.Entrance == entrance);
}
