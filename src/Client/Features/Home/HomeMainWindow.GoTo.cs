namespace Velmorin.Client.Features;

// The controls that features may point their quests at.
partial class HomeMainWindow
{
    public Node MainQuest => questInfoBadge.Icon;

    /// <summary>The first circle button whose name begins so. It may be folded away.</summary>
    public Node? PointAtCircle(string idStart, QuestProgressConfigData quest)
    {
        if (!shouldShowAllCircleButtons && circleButtons.Find(idStart) is null) HideOrUnhideCircleButtons();
        return circleButtons.Find(idStart) is var (view, data) ? PointAt(view, data.Prepare, quest) : null;
    }

    /// <summary>The player's gems.</summary>
    /// <typeparam name="TWindow">Stands behind them.</typeparam>
    public Node? PointAtGems<TWindow>(QuestProgressConfigData quest) where TWindow : UIWindowBase =>
        PointAt(resourcesPanel.Gems, Windows.GetWindow<TWindow>, quest);

    /// <summary>The player's portrait.</summary>
    /// <typeparam name="TWindow">Stands behind it, and points on.</typeparam>
    public Node PointAtProfile<TWindow>(QuestProgressConfigData quest) where TWindow : UIWindowBase => GoTo.PointThrough<TWindow>(profileSmallInfo, quest);

    protected override void Come()
    {
        if (Ui.CheckUnlocked(Player.Constants.change_main_home_button_unlock)) Life.Start(() => Windows.Show<HomeMainWindow>(hideOtherWindows: true));
    }
}
