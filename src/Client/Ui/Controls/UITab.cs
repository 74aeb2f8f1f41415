namespace Velmorin.Client.Ui;

/// <summary>One of several tabs. <see cref="Tabs"/> makes them in the usual looks; <see cref="TabGroup"/> lights the chosen one.</summary>
public class UITab : UIButton
{
    readonly UIStateChanger active = new();
    Action<int>? onClick;

    public UITab(int tabType)
    {
        TabType = tabType;
        (PressedScale, ClickSound) = (0.96f, Sounds.Tab);
        SetOnClickAction(() => onClick?.Invoke(TabType));
    }

    /// <summary>What the tab stands for: a value of the window's own list of pages.</summary>
    public int TabType { get; }

    /// <summary>For the layout: <c>.When("on", alpha: 1, of: tab.ActiveStateChanger)</c>.</summary>
    public UIStateChanger ActiveStateChanger => active;

    public void Init(Action<int> click, bool badgeOn = false)
    {
        onClick = click;
        ToggleBadge(badgeOn);
    }

    public void ToggleActive(bool on, bool instant = false) => active.Go(UIStateChanger.StateFor(on), instant);

    public void ToggleBadge(bool visible) => SetBadgeState(visible);
}
