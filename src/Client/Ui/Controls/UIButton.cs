using Microsoft.Extensions.Logging;

namespace Velmorin.Client.Ui;

/// <summary>
/// Everything that can be pressed. <see cref="Buttons"/> makes the painted ones; <c>new UIButton { ... }</c> turns any
/// content into a button. This file holds what a press does, <c>UIButton.Face</c> texts, prices and looks.
/// </summary>
public partial class UIButton : Node, IUpdates
{
    public enum ActionType { Click, CursorEnter, CursorExit }

    readonly List<(string Name, Action Action)> clickTutorialTriggers = [];
    [Unnamed] readonly Node block = new Node().Fill();
    readonly SfxPlayer? sfxPlayer;
    Action? onClick;
    Task? runningClick;
    Action? onEnter;
    Action? onExit;
    Action? onHold;
    float holdThreshold = 0.2f;
    bool isPressed;
    bool isOver;
    double pressTime;

    public UIButton() => AddPart(block);

    /// <summary>Content goes on the part that is pressed down.</summary>
    public override Node ContentNode => block;

    /// <summary>Size while it is held; 1 leaves it as it is.</summary>
    public float PressedScale { get; init; } = 0.9f;

    /// <summary>Different for width and height.</summary>
    public Vector2? PressedScaleVector { get; init; }

    public float TweenDuration { get; init; } = Motion.Press.Seconds;

    /// <summary>For buttons that only stop the pointer.</summary>
    public bool SuppressUnassignedClickLog { get; init; }

    /// <summary>
    /// A press counts where something in the button takes the pointer, not in its whole rectangle: for houses and islands,
    /// with <see cref="Picture.HitOpacity"/>.
    /// </summary>
    public bool OnlyContentIsPressed { get; init; }

    /// <summary>Name of a sound that a press makes besides the click of every tap.</summary>
    public string ClickSound
    {
        get => sfxPlayer?.SfxName ?? "";
        init => sfxPlayer = new SfxPlayer(this, value);
    }

    /// <summary>Replaces what a click does.</summary>
    public void SetOnClickAction(Action? action) => SetAction(action);

    /// <summary>
    /// For what takes its time, such as a question to the player: <c>SetOnClickAction(() => Windows.Show&lt;ShopWindow>())</c>.
    /// Taps are ignored until it has ended.
    /// </summary>
    public void SetOnClickAction(Func<Task> action) => SetAction(() => Life.Start(() => runningClick = action()));

    public void SetAction(Action? action, ActionType type = ActionType.Click)
    {
        switch (type)
        {
            case ActionType.Click: onClick = action; break;
            case ActionType.CursorEnter: onEnter = action; break;
            case ActionType.CursorExit: onExit = action; break;
            default: LogUtil.LogError(this, $"Invalid action type: {type}"); break;
        }
    }

    /// <summary>Runs again and again while the button is held.</summary>
    /// <param name="threshold">Seconds before the first time, and between two.</param>
    public void SetOnHoldAction(Action? action, float threshold = 0.2f) => (onHold, holdThreshold) = (action, threshold);

    /// <summary>Once for a tap, and again and again while the button is held.</summary>
    public void RepeatsWhileHeld(Action action)
    {
        SetOnClickAction(action);
        SetOnHoldAction(action, 0.3f);
    }

    /// <summary>Forgets what a click does; hovering and holding stay.</summary>
    public void RemoveAllListeners() => onClick = null;

    /// <summary>Runs an action before the button's own. A name that is there keeps its first action.</summary>
    public void AddClickTutorialTrigger(string name, Action action)
    {
        if (!clickTutorialTriggers.Exists(t => t.Name == name)) clickTutorialTriggers.Add((name, action));
    }

    public void RemoveClickTutorialTrigger(string name) => clickTutorialTriggers.RemoveAll(t => t.Name == name);

    /// <summary>A click closes the window around the button.</summary>
    public UIButton HidesWindow()
    {
        IsWayOut = true;
        return OnWindow(static w => w.HideWindow());
    }

    public bool IsWayOut { get; private set; }

    /// <summary>A click opens the text that explains the window around the button.</summary>
    public UIButton ShowsWindowInfo() => OnWindow(static w => w.ShowWindowInfo());

    UIButton OnWindow(Action<UIWindowBase> action)
    {
        SetOnClickAction(() =>
        {
            if (FindAbove<UIWindowBase>() is { } window) action(window);
        });
        return this;
    }

    protected override PointerUse Uses => PointerUse.Press | PointerUse.Click | PointerUse.Hover;

    protected override bool HitsShape(Vector2 local) => !OnlyContentIsPressed;

    protected override void PointerPressed(PointerEvent e)
    {
        if (e.Button != PointerButton.Left) return;
        if (sfxPlayer is not null) Life.Start(sfxPlayer.Play);
        isPressed = true;
        pressTime = Game.Clocks.Real;
        if (!GoesDown || LooksDisabled) return;
        Press(PressedScaleVector ?? new Vector2(PressedScale), true);
        ControlServices.Of(Game).Cursor?.ToggleClick(true);
    }

    protected override void PointerReleased(PointerEvent e)
    {
        if (e.Button != PointerButton.Left) return;
        isPressed = false;
        if (!GoesDown) return;
        Press(Vector2.One, false);
        ControlServices.Of(Game).Cursor?.ToggleClick(false);
    }

    protected override void PointerClicked(PointerEvent e)
    {
        if (e.Button == PointerButton.Left) Click();
    }

    /// <summary>What a tap does. A grey button still does it.</summary>
    public void Click()
    {
        if (runningClick is { IsCompleted: false }) return;
        // An action may remove itself or others.
        for (var i = clickTutorialTriggers.Count - 1; i >= 0; i--)
            if (i < clickTutorialTriggers.Count) clickTutorialTriggers[i].Action();
        if (onClick is not null) onClick();
        else if (!SuppressUnassignedClickLog) LogUtil.LogLine(LogLevel.Error, "[UIButton] No listener for UIButton: " + Path);
    }

    protected override void PointerEntered(PointerEvent e)
    {
        isOver = true;
        onEnter?.Invoke();
        ControlServices.Of(Game).Cursor?.ToggleHover(true);
    }

    protected override void PointerExited(PointerEvent e)
    {
        isPressed = isOver = false;
        onExit?.Invoke();
        ControlServices.Of(Game).Cursor?.ToggleHover(false);
    }

    void IUpdates.Update()
    {
        if (!isPressed || onHold is null || Game.Clocks.Real - pressTime < holdThreshold - 1e-6) return;
        pressTime = Game.Clocks.Real;
        onHold();
    }

    /// <summary>A button that goes for good hears of no release and no exit: the mouse cursor must not stay as it was over it.</summary>
    protected override void OnDisabled()
    {
        if (isPressed) ControlServices.Of(Game).Cursor?.ToggleClick(false);
        if (isOver) ControlServices.Of(Game).Cursor?.ToggleHover(false);
        isPressed = isOver = false;
        // A click that never ends must not lock the button of a window that is shown again.
        runningClick = null;
    }

    bool GoesDown => !Nearly.Equal(PressedScaleVector?.X ?? PressedScale, 1);

    void Press(Vector2 scale, bool down)
    {
        PaintPressed(down);
        this.Play(block.ScaleTo(scale, TweenDuration, Ease.OutQuad));
    }
}
