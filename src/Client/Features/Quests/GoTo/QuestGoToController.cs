namespace Velmorin.Client.Features;

/// <summary>
/// Takes the player from a quest to the window where it is done, and points at the control to press. Features say which window
/// that is with <see cref="QuestRouteRegistration.AddGoTo"/>; the window says the rest in its <see cref="GoToPath"/>.
/// </summary>
public sealed class QuestGoToController : Node, ILateUpdates
{
    /// <summary>Seconds for which the pointer usually stays.</summary>
    public const float PingLifetime = 3;

    /// <summary>The window has come by then.</summary>
    const double PingDelay = 0.3;

    /// <summary>There is nowhere to go for it: it only asks to come back tomorrow.</summary>
    const string DoNothingQuest = QuestProgressTypes.ActiveDaysWithoutPass;

    readonly PointerView ping = new() { Active = false };
    readonly Lazy<WindowManager> windows;
    readonly Lazy<Player> player;
    readonly Attention attention;
    readonly ILookup<string, QuestRoute> routes;
    Lifetime pinging = Lifetime.Over;

    /// <summary>Of the task that the player is on the way to, if its pointer stays until then.</summary>
    Func<bool>? isDone;
    [Unnamed] Node? target;

    /// <summary>One way can begin before the last has ended.</summary>
    int ways;

    public QuestGoToController(Lazy<WindowManager> windows, Lazy<Player> player, Attention attention, IEnumerable<QuestRoute> routes)
    {
        (this.windows, this.player, this.attention, this.routes) = (windows, player, attention, routes.ToLookup(route => route.QuestType));
        if (this.routes.FirstOrDefault(same => same.Count(route => route.When is null) > 1) is { } twice)
        {
            throw new InvalidOperationException($"Two windows answer the quest type {twice.Key}.");
        }
        Add(ping);
    }

    /// <summary>The control under the pointer, while that can be seen.</summary>
    public Node? PointsAt => target?.IsUncovered() == true ? target : null;

    /// <summary>The player is being taken somewhere, and the pointer isn't there yet.</summary>
    public bool IsOnTheWay => ways > 0;

    /// <summary>Ends when the pointer is there.</summary>
    /// <param name="customWindowProvider">Takes the place of the type's own window.</param>
    public Task GoTo(QuestProgressConfigData quest, float lifetime = PingLifetime, Func<Task<UIWindowBase>>? customWindowProvider = null)
    {
        isDone = null;
        return GoOn(quest, lifetime, customWindowProvider);
    }

    async Task GoOn(QuestProgressConfigData quest, float lifetime, Func<Task<UIWindowBase>>? customWindowProvider)
    {
        if (quest.quest_type == DoNothingQuest) return;
        if (RouteOf(quest) is not { } route)
        {
            LogUtil.LogError(this, "QuestGoToController: Can't find questType with name: " + quest.quest_type);
            return;
        }

        ways++;
        try
        {
            var window = await (customWindowProvider?.Invoke() ?? route.GetWindow(windows.Value));
            var entry = window.GetGoToPath().GetValueOrDefault(quest.quest_type)
                ?? throw new InvalidOperationException($"{window.Name} has no go-to entry for {quest.quest_type}.");
            entry.PrepareToPingAction?.Invoke(quest);
            if (entry.GetTutorialPingParent?.Invoke(quest) is not { IsDestroyed: false } control) return;
            var done = isDone;
            await ShowPing(control, lifetime, done is null ? null : () => done() || entry.IsPast?.Invoke(control) == true);
        }
        finally
        {
            ways--;
        }
    }

    /// <summary>For a button that doesn't wait.</summary>
    /// <param name="isDone">With it the pointer stays until the task is done, also in the windows that the way goes on in.</param>
    public void Lead(QuestProgressConfigData quest, Func<bool>? isDone = null)
    {
        this.isDone = isDone;
        Life.Start(() => GoOn(quest, PingLifetime, null));
    }

    /// <summary>The way goes on in an inner window, which the caller has just opened and which answers the same quest.</summary>
    public void HandOn<TWindow>(QuestProgressConfigData quest) where TWindow : UIWindowBase =>
        HandOn(quest, async () => await windows.Value.GetWindow<TWindow>());

    /// <inheritdoc cref="HandOn{TWindow}"/>
    public void HandOn(QuestProgressConfigData quest, Func<Task<UIWindowBase>> inner) => Life.Start(() => GoOn(quest, PingLifetime, inner));

    /// <summary>The player's portrait, to point at. The way goes on in the window behind it, which loads meanwhile.</summary>
    public Node PointThrough<TWindow>(ProfileSmallInfo portrait, QuestProgressConfigData quest) where TWindow : UIWindowBase
    {
        Life.Start(windows.Value.GetWindow<TWindow>);
        portrait.SetAfterShowProfileInfoAction(() => HandOn<TWindow>(quest));
        return portrait.GetGoToProfilePath();
    }

    /// <summary>Null when no feature answers the quest.</summary>
    public QuestRoute? RouteOf(QuestProgressConfigData quest) =>
        routes[quest.quest_type].FirstOrDefault(route => route.When?.Invoke(player.Value, quest) == true)
        ?? routes[quest.quest_type].FirstOrDefault(route => route.When is null);

    /// <summary>Takes the pointer over from whoever had it. Ends when it is there; cancelled when another comes first.</summary>
    /// <param name="isDone">Asked after each command, in place of the time.</param>
    public async Task ShowPing(Node parent, float lifetime, Func<bool>? isDone = null)
    {
        pinging.End();
        var mine = pinging = Life.Nested();
        await mine.Delay(PingDelay);
        target = parent;
        mine.Start(async () =>
        {
            await (isDone is null ? mine.Delay(lifetime) : Done(isDone, mine));
            target = null;
            mine.End();
        });
    }

    Task Done(Func<bool> isDone, Lifetime waiting)
    {
        var done = new Signal();
        player.Value.OnChanged(waiting, Ask);
        Ask();
        return done.Wait(waiting);

        void Ask()
        {
            if (isDone()) done.Set();
        }
    }

    /// <summary>For a window that points at a control of its own. It never interrupts another pointer.</summary>
    public void TryShowCustomPing(Node parent, float lifetime = PingLifetime)
    {
        if (pinging.IsOver) Life.Start(() => ShowPing(parent, lifetime));
    }

    /// <summary>The pointer lies over all windows, so that no list cuts it; it follows its control, and goes while that is covered.</summary>
    void ILateUpdates.LateUpdate()
    {
        var control = PointsAt;
        attention.Way = control ?? (IsOnTheWay ? this : null);
        if (IsOnTheWay) attention.Lead(PingLifetime);
        if (control is not null) ping.PointAt(control);
        ping.IsShown = control is not null && !attention.IsOnCelebration;
    }
}
