using Velmorin.Client.Ui.States;
using Velmorin.Client.Ui.Theme;
using Velmorin.Engine.Drawing;
using Velmorin.Engine.Scene;

namespace Velmorin.Client.Ui.Controls;

/// <summary>One of several tabs. <see cref="Tabs"/> makes them in the usual looks; <see cref="TabGroup"/> lights the chosen one.</summary>
public class UITab : UIButton
{
    readonly UIStateChanger active = new();
    readonly UIStateChanger badge = new();
    Action<int>? onClick;

    public UITab(int tabType)
    {
        TabType = tabType;
        (PressedScale, ClickSound) = (0.96f, Sounds.Tab);
        SetOnClickAction(() => onClick?.Invoke(TabType));
        Add(Dot.AtTopRight(0, -6).When(UIStateChanger.OnState, show: true, of: badge));
    }

    /// <summary>What the tab stands for: a value of the window's own list of pages.</summary>
    public int TabType { get; }

    /// <summary>For the layout: <c>.When("on", alpha: 1, of: tab.ActiveStateChanger)</c>.</summary>
    public UIStateChanger ActiveStateChanger => active;

    /// <summary>At the upper right corner; other kinds of tabs place it elsewhere.</summary>
    [field: Unnamed]
    protected NotificationDot Dot { get; } = new();

    public void Init(Action<int> click, bool badgeOn = false)
    {
        onClick = click;
        ToggleBadge(badgeOn, instant: true);
    }

    public void ToggleActive(bool on, bool instant = false) => active.Go(UIStateChanger.StateFor(on), instant);

    public void ToggleBadge(bool visible, bool instant = false) => badge.Go(UIStateChanger.StateFor(visible), instant);

    protected override void OnCreated()
    {
        if (active.CurrentState is null) ToggleActive(false, instant: true);
        if (badge.CurrentState is null) ToggleBadge(false, instant: true);
        Dot.MoveToFront();
    }
}
