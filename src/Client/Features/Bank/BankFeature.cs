namespace Velmorin.Client.Features;

public sealed class BankFeature : Feature
{
    /// <summary>The buttons at home behind which bundles are sold, the usual one first.</summary>
    static readonly string[] bundleButtons = ["home_main_bundles", "home_main_resource_bundle"];

    public override void Register(IServiceCollection services)
    {
        services.AddSingleton<PendingPurchase>().AddSingleton<PaidOffers>().AddSingleton<PurchaseProceedHelper>();
        services.AddSingleton<BundlesActivitiesModule>().AddSingleton<BundleVisualUtils>().AddSingleton<MainPasses>().AddSingleton<BankHome>();
        services.OnLoading<BundlesActivitiesModule>(LoadingStep.ActivityModules);
        services.OnLoading<PurchaseProceedHelper>(LoadingStep.RestorePurchases, purchases => purchases.CheckPurchasesToRestore());
        services.OnLoading<PurchaseProceedHelper>(LoadingStep.AfterLoading, purchases => purchases.ShowArrivedAtStart());

        services.AddDoor<Doors.Bank, BundleVisualUtils>((bundles, _) => bundles.OpenBankWindowWithGemsAndBundles(isGemsFirst: true));
        services.AddGoTo<BankEventsWindow>([BankEventsWindow.BundlesQuest], when: (_, quest) => quest.quest_string_value is { Length: > 0 });
        services.AddPlace<BundleVisualUtils>(BankEventsWindow.BundlesQuest, (bundles, place) =>
            place.Value.Length == 0 || bundles.HasAnyActiveBundleGroupForPages(nameof(BankEventsWindow), [place.Value]));
        services.AddDoor<Doors.ShortageOffer, BankHome>((home, door) => home.OfferHelp(door.ResourceIds));

        services.AddHomeButton<BankHome>("home_main_bundles", home => home.BundlesButton());
        services.AddHomeButton<BankHome>("home_main_recharge_bundles", home => home.RechargeButton());
        services.AddHomeButton<BankHome>("home_main_monthly_card_button", home => home.CardsButton());
        services.AddHomeButton<BankHome>("home_main_monthly_battle_pass", home => home.PassButton());
        services.AddHomeButton<BankHome>("home_main_one_time_recharge", home => home.OneTimeRechargeButton());
        services.AddHomeButton<BankHome>("home_main_value_bundle", home => home.OfferButton(group => new BundleValueWindow.ShowData(group)));
        services.AddHomeButton<BankHome>("home_main_one_time_skin", home => home.OfferButton(group => new BundleSkinWindow.ShowData(group)));
        services.AddHomeButton<BankHome>("home_main_resource_bundle", home => home.OfferButton(group => new BundleHasNoResourceWindow.ShowData(group)));
        services.AddHomeButton<BankHome>("home_main_three_days_bundle", home => home.ThreeDaysButton());
        services.AddHomeButton<BankHome>("home_main_fountain_of_wishes_button", home => home.FountainButton());
        services.AddGoToButton<HomeMainWindow>(SummonFountainOfWishesWindow.QuestTypes, (home, quest) =>
            home.PointAtCircle("home_main_fountain_of_wishes_button", quest));
        services.AddGoToButton<HomeMainWindow>(["main_window_battle_pass_only_go_to"], (home, quest) => home.PointAtCircle("home_main_monthly_battle_pass", quest));
        services.AddGoToButton<HomeMainWindow>([BankEventsWindow.BundlesQuest], (home, quest) =>
            bundleButtons.Select(button => home.PointAtCircle(button, quest)).FirstOrDefault(found => found is not null));
        services.AddPlace<HomeMainButtonsHelper>(BankEventsWindow.BundlesQuest, (buttons, place) =>
            place.Value.Length > 0 || bundleButtons.Any(button => buttons.LeadsTo(button, place.ResourceId)));
        services.AddGoToButton<HomeMainWindow>(["gems_shop_only_go_to"], (home, quest) => home.PointAtGems<BankWindow>(quest));
        services.AddEntrance<SummonWindow>(Entrance.Summon).AddDot<BankHome>(Entrance.Summon, home => home.CanRecruit);
        services.AddHomePopup<BankHome>(HomePopup.ThreeDaysBundle, (home, _) => home.PushThreeDays());
        services.AddHomePopup<BankHome>(HomePopup.Bundles, (home, run) => home.PushBundles(run));
    }
}
