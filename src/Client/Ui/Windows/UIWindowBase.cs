namespace Velmorin.Client.Ui;

/// <summary>
/// A screen, dialog or pop-up. The window manager makes, shows, hides and forgets it; a window fills itself in
/// <see cref="PrepareForShow"/>, refreshes in <see cref="OnFocus"/> and gives back what it holds in <see cref="OnHide"/>.
/// </summary>
public abstract class UIWindowBase : Node
{
    /// <summary>By then hardly anything is left of a screen that goes.</summary>
    const double HeadStartSeconds = 0.1;

    readonly List<Action> onHideStartActions = [];
    WindowManager? windowManager;
    ITutorialModule? tutorial;
    bool isFocused;
    int shows;
    int finishedShow = -1;
    Task? hiding;

    /// <summary>Carries "on" (shown) and "off" (hidden); the frame of the layout brings it. Without one the window appears and goes at once.</summary>
    public UIStateChanger? StateChanger => field ??= Find<IWindowFrame>(inactiveToo: true)?.StateChanger;

    /// <summary>Never unloaded, however long it stays hidden.</summary>
    public bool KeepLoaded { get; protected init; }

    /// <summary>The back key reaches this window even when it is the only one.</summary>
    public virtual bool ListenCloseButtonAnyway => false;

    public bool IsActive => Active;

    /// <summary>It can still be seen, but is fading out.</summary>
    public bool IsLeaving => hiding is { IsCompleted: false };

    /// <summary>Neither coming nor going.</summary>
    public bool IsStill => finishedShow == shows;

    /// <summary>On top, and still.</summary>
    public bool IsAtRest => isFocused && IsStill;

    /// <summary>Somebody or something is celebrated in it, and nothing else comes over that.</summary>
    public virtual bool IsGreatMoment => false;

    /// <summary>It has what it is to show. Most windows do when they appear.</summary>
    public virtual bool HasArrived => true;

    /// <summary>The window has come to the top: for widgets that keep themselves fresh.</summary>
    public event Action? CameToTop;

    internal event Action? DotsAsked;

    /// <summary>Those that are switched on.</summary>
    internal List<Backdrop> Backdrops => field ??= [];

    /// <summary>Asks the questions of all <see cref="Dots.ShowsDot"/> again, after a command that opened no other window.</summary>
    public void RefreshDots() => DotsAsked?.Invoke();

    /// <summary>
    /// This one showing, from <see cref="PrepareForShow"/> until the window has gone or is shown anew. Countdowns, loads and
    /// loops hang on it: <c>Showing.Every(1, RefreshTimer)</c>.
    /// </summary>
    public Lifetime Showing { get; private set; } = Lifetime.Over;

    protected WindowManager Windows => windowManager ?? throw new InvalidOperationException($"{this} has not been loaded by the window manager.");

    /// <summary>The texts of the player's language. Labels find their keys by themselves.</summary>
    protected LocalizationManager Localization { get; private set; } = null!;

    public virtual void Construct(LocalizationManager localization) => Localization = localization;

    public void SetDependencies(WindowManager manager, ITutorialModule tutorialModule) => (windowManager, tutorial) = (manager, tutorialModule);

    /// <summary>The back key.</summary>
    public virtual void OnClosePress() => HideWindow();

    public virtual void HideWindow() => Life.Start(() => Windows.Hide(this));

    /// <summary>Its time has run out, or it finds nothing to show.</summary>
    protected internal virtual void CloseByItself() => HideWindow();

    /// <summary>The window's info button.</summary>
    public virtual void ShowWindowInfo()
    {
    }

    /// <summary>Where a quest of each type finds its goal in this window.</summary>
    public virtual IReadOnlyDictionary<string, WindowGoToData> GetGoToPath() => new Dictionary<string, WindowGoToData>();

    protected virtual void OnFocus()
    {
    }

    protected virtual void OnUnfocus()
    {
    }

    /// <summary>Before the window appears: fill it from the profile and its data.</summary>
    protected virtual void PrepareForShow()
    {
    }

    protected virtual void OnShowStart()
    {
    }

    protected virtual void OnShowFinish()
    {
    }

    protected virtual void OnHide()
    {
    }

    public virtual void Show(Action? onHideStart)
    {
        if (onHideStart is not null) onHideStartActions.Add(onHideStart);
        var show = ++shows;
        var appears = !Active;
        // It covers the others also before it can be seen.
        (hiding, TakesPointer) = (null, appears);
        Showing.End();
        Showing = Life.Nested();
        SetShown();
        // One of its steps may have hidden the window again, because there is nothing to show.
        if (show != shows) return;
        if (StateChanger is null)
        {
            TakesPointer = false;
            FinishShow();
            return;
        }
        if (appears) windowManager?.Rehearse(this);
        Life.Start(() => Fade(UIStateChanger.OnState, show, onComplete: () =>
        {
            if (show == shows) FinishShow();
        }));
    }

    /// <summary>All others go at its coming, and a little ahead of it: two full screens through each other would be mud.</summary>
    internal bool TakesOver { get; set; }

    /// <summary>A window that goes waits too for the one that takes its place, or the screen would be empty between them.</summary>
    async Task Fade(string state, int show, Action? onComplete = null)
    {
        if (StateChanger is null) return;
        if (windowManager?.Rehearsals is { IsCompleted: false } rehearsals) await rehearsals;
        if (TakesOver && state == UIStateChanger.OnState) await Game.Frame.Delay(HeadStartSeconds);
        if (show != shows || IsDestroyed) return;
        if (state == UIStateChanger.OnState) TakesPointer = false;
        await StateChanger.SetState(state, cancelPrevious: true, onComplete: onComplete);
    }

    /// <summary>Shows the window with a record that it alone knows the type of.</summary>
    internal virtual void ShowWith(object data, Action? onHideStart) =>
        throw new InvalidOperationException($"{GetType().Name} is not shown with data.");

    protected virtual void SetShown()
    {
        Guarded(PrepareForShow);
        Active = true;
        SetFocusState(true);
        Guarded(OnShowStart);
        FireTutorialTrigger("OnShowStart");
    }

    void FinishShow()
    {
        finishedShow = shows;
        Guarded(OnShowFinish);
        FireTutorialTrigger("OnShowFinish");
    }

    /// <summary>The window manager says who is on top; only changes are told.</summary>
    public void SetFocusState(bool focused)
    {
        if (focused == isFocused) return;
        isFocused = focused;
        Guarded(focused ? OnFocus : OnUnfocus);
        if (focused && CameToTop + DotsAsked is { } widgets) Guarded(widgets);
        FireTutorialTrigger(focused ? "OnFocus" : "OnUnfocus");
    }

    /// <summary>
    /// Ends when the window is gone. A show that begins meanwhile keeps the window and ends the waiting. A window that isn't
    /// there only gets its "off" look.
    /// </summary>
    public virtual Task Hide()
    {
        if (!Active)
        {
            StateChanger?.Go(UIStateChanger.OffState, instant: true);
            return Task.CompletedTask;
        }
        // Beginning anew each time would keep a window for as long as the player hammers the back key.
        return IsLeaving ? hiding! : hiding = FadeAway();
    }

    async Task FadeAway()
    {
        var show = ++shows;
        // The window below refreshes when this one has gone. Until then its buttons may be stale, and no tap gets to them.
        TakesPointer = true;
        FireTutorialTrigger("OnHideStart");
        windowManager?.Uncover(leaving: this);
        var gone = Fade(UIStateChanger.OffState, show);
        InvokeOnHideStartActions();
        await gone;
        if (show == shows && !IsDestroyed) SetHidden();
    }

    protected virtual void SetHidden()
    {
        var show = shows;
        Showing.End();
        Guarded(OnHide);
        // It may have shown the window with the next thing already.
        if (show != shows) return;
        Active = false;
        FireTutorialTrigger("OnHideFinish");
    }

    void InvokeOnHideStartActions()
    {
        var due = onHideStartActions.ToArray();
        onHideStartActions.Clear();
        foreach (var action in due) Guarded(action);
    }

    protected void FireTutorialTrigger(string step) => TellTutorial(GetType().Name + "_" + step);

    /// <summary>For a trigger that doesn't begin with the window's name.</summary>
    protected void TellTutorial(string trigger) => Guarded(() => tutorial?.Trigger(trigger));
}

/// <summary>A window that is shown with a record of what it is about.</summary>
public abstract class UIWindowBase<T> : UIWindowBase
{
    /// <summary>What the current show is about; it stays after hiding until the next show.</summary>
    public T Data { get; private set; } = default!;

    public void ShowTyped(T data, Action? onHideStart)
    {
        // The next question may come in the same window.
        Subject = Data = data;
        Show(onHideStart);
    }

    internal override void ShowWith(object data, Action? onHideStart) => ShowTyped((T)data, onHideStart);
}

/// <summary>Marks a record as what a window is shown with, so that <c>windows.Show(new InfoWindow.ShowData(...))</c> finds the window.</summary>
public interface IShows<TWindow> where TWindow : UIWindowBase
{
    /// <summary>The window was hidden before it had loaded: the player has never seen it.</summary>
    void WasNotShown()
    {
    }
}
