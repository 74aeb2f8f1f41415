namespace Velmorin.Client.Ui;

/// <summary>The days of an event as tabs for a panel's upper edge. They share its width.</summary>
public sealed class DayTabs(GameUi ui) : Row(12, Align.End)
{
    /// <summary>The player has tapped a day, locked or not; from 1. Whoever listens calls <see cref="Select"/> or says why not.</summary>
    public event Action<int>? Tapped;

    IEnumerable<TopTab> Days => Children.OfType<TopTab>().Where(tab => tab.Active);

    /// <summary>The visual group of a day's quests and offers.</summary>
    public static string GroupOf(int day) => "day" + day.Digits();

    public void Show(int count, Func<int, bool> isOpen) => this.Show(Enumerable.Range(1, count), NewDay, (tab, day) =>
    {
        tab.IsLocked = !isOpen(day);
        tab.Text = tab.IsLocked ? day.Digits() : ui.Localization.GetTranslation("#day", day);
    });

    public void Select(int day)
    {
        foreach (var tab in Days) tab.ToggleActive(tab.TabType == day);
    }

    public void ShowDots(Func<int, bool> hasDot)
    {
        foreach (var tab in Days) tab.ToggleBadge(hasDot(tab.TabType));
    }

    TopTab NewDay()
    {
        var tab = new TopTab(Children.Count + 1, "", "", margin: 8) { MinWidth = 0, Grow = 1 };
        tab.Init(day => Tapped?.Invoke(day));
        return tab;
    }
}
