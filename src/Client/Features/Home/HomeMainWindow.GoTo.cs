namespace Velmorin.Client.Features;

partial class HomeMainWindow
{
    /// <summary>For each quest that leads home, the control that the pointer goes to.</summary>
    public static readonly GoToTargets<HomeMainWindow> Targets = new()
    {
        { ["reach_rank_total", "daily_rank_reward"], (home, quest) => home.PointAtProfile(quest) },
        { ArtifactQuestTypes.All, (home, quest) => home.PointAt(home.artifactsBtn, Entrance.Artifacts, goesOn: quest) },
        { SummonFountainOfWishesWindow.QuestTypes, (home, quest) => home.PointAtCircle("home_main_fountain_of_wishes_button", goesOn: quest) },
        { ["main_window_shop_buy_item_only_go_to"], (home, _) => home.PointAt(home.hardShopBtn, Entrance.Shop) },
        { ["gems_shop_only_go_to"], (home, _) => home.PointAt(home.resourcesPanel.Gems, home.Windows.GetWindow<BankWindow>) },
        { ["complete_daily_tasks_only_go_to"], (home, _) => home.PointAt(home.dailyQuestsBtn, Entrance.DailyQuests) },
        { ["complete_main_quest_only_go_to"], (home, _) => home.questInfoBadge.Icon },
        { ["main_window_battle_pass_only_go_to"], (home, quest) => home.PointAtCircle("home_main_monthly_battle_pass", goesOn: quest) },
        { ["bundles_only_go_to"], (home, _) => home.PointAtCircle("home_main_bundles") ?? home.PointAtCircle("home_main_resource_bundle") },
        { [ResourcesGoToData.Event], (home, quest) => quest.quest_string_value is { } button ? home.PointAtCircle(button) : null },
        { ["spend_resource_total", "spend_resource"], (home, quest) => quest.modulation == ResourcesUtils.Gems ? home.PointAtGemSpending() : null },
        { ["receive_ambassador"], (home, _) => home.PointAt(home.familyBtn, Entrance.Family) },
    };

    public override GoToPath GetGoToPath() => Targets.In(this, prepare: _ => ComeHome());

    void ComeHome()
    {
        if (Windows.LastOpenedWindow != this) Life.Start(() => Windows.Show<HomeMainWindow>(hideOtherWindows: true));
    }

    Node PointAtProfile(QuestProgressConfigData quest)
    {
        Life.Start(Windows.GetWindow<ProfileWindow>);
        profileSmallInfo.SetAfterShowProfileInfoAction(() => GoTo.HandOn<ProfileWindow>(quest));
        return profileSmallInfo.GetGoToProfilePath();
    }

    /// <summary>A one-button event takes gems while it runs; the shop always does.</summary>
    Node? PointAtGemSpending() => PointAtCircle("home_main_event_1button_") ?? PointAt(hardShopBtn, Entrance.Shop);

    Node? PointAtCircle(string idStart, QuestProgressConfigData? goesOn = null) =>
        circleButtons.Find(idStart) is var (view, data) ? PointAt(view, data.Prepare, goesOn) : null;
}
