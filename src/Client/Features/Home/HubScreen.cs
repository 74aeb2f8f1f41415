namespace Velmorin.Client.Features;

/// <summary>A main screen whose buttons lead into features. A quest that points at one of them may go on in the window behind it.</summary>
public abstract class HubScreen(GameUi ui, HubServices hub) : UIWindowBase
{
    (Node Button, QuestProgressConfigData Quest)? afterShowWindow;

    protected GameUi Ui => ui;

    protected QuestGoToController GoTo => hub.GoTo;

    protected abstract string Music { get; }

    protected override void OnFocus() => Life.Start(() => hub.Sound.PlayMusic(Music));

    protected override void OnDisabled() => afterShowWindow = null;

    /// <summary>Gives the button its dot and its tap.</summary>
    /// <param name="mayEnter">Asked first at each tap.</param>
    protected void Connect(UIButton button, Entrance entrance, Func<bool>? mayEnter = null, Func<bool>? mayShowDot = null)
    {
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

    /// <inheritdoc cref="PointAt(Node?, Func{Task}?, QuestProgressConfigData?)"/>
    protected Node? PointAt(Node button, Entrance entrance, QuestProgressConfigData? goesOn = null) => PointAt(button, hub.WayOf(entrance).Prepare, goesOn);

    /// <summary>The target of a quest's pointer; the window behind it loads meanwhile.</summary>
    /// <param name="goesOn">The quest that is pointed at again in that window.</param>
    protected Node? PointAt(Node? button, Func<Task>? prepare, QuestProgressConfigData? goesOn = null)
    {
        if (button is not { Active: true }) return null;
        if (prepare is not null) Life.Start(prepare);
        if (goesOn is not null) afterShowWindow = (button, goesOn);
        return button;
    }
}

/// <summary>What a <see cref="HubScreen"/> needs besides the player.</summary>
public sealed record HubServices(IEnumerable<EntranceWay> Ways, QuestGoToController GoTo, VillageQuestsRoadmapService Roadmap, SoundManager Sound)
{
    public EntranceWay WayOf(Entrance entrance) => Ways.Last(way => way.Entrance == entrance);
}
