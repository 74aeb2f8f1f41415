namespace Velmorin.Client.Ui;

/// <summary>Tabs of which one is chosen: <c>pages.Init(ShowPage); pages.Select(Page.Info)</c>.</summary>
public sealed class TabGroup(params UITab[] tabs)
{
    Action<int>? onSelect;

    public IReadOnlyList<UITab> Tabs => tabs;

    public int Selected { get; private set; } = -1;

    /// <summary>Whoever listens hears of every choice, also of those that code makes.</summary>
    public void Init(Action<int> select)
    {
        onSelect = select;
        foreach (var tab in tabs) tab.Init(type => Select(type));
    }

    public void Select(int type, bool instant = false)
    {
        Selected = type;
        foreach (var tab in tabs) tab.ToggleActive(tab.TabType == type, instant);
        onSelect?.Invoke(type);
    }
}
