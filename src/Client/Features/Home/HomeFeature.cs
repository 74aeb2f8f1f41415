namespace Velmorin.Client.Features;

public sealed class HomeFeature : Feature
{
    public override void Register(IServiceCollection services)
    {
        services.AddMainScreen<HomeMainWindow>(MainChangeController.MainType.home).AddMainScreen<CityMainWindow>(MainChangeController.MainType.city);
        services.AddSingleton<HubServices>().AddSingleton<HomeMainButtonsHelper>().AddSingleton<WindowsPushService>().AddSingleton<EventPreviews>();
        services.AddWarmUp<HomeMainButtonsHelper>(buttons => buttons.Questions());
        services.AddWarmUp<Player>(player => [() => CustomizedLook.Of(Heroine.CharacterName, player)]);
        services.AddWarmUp<ScopeNode>(scope => [() => scope.Life.Start(token => Heroine.Fetch(scope.Game.Assets, token))]);

        services.AddGoToButton<HomeMainWindow>([VillageQuestTypes.MainQuest], (home, _) => home.MainQuest);
        services.AddGoToButton<HomeMainWindow>([ResourcesGoToData.Event], (home, quest) =>
            quest.quest_string_value is { } button ? home.PointAtCircle(button, quest) : null);
        services.AddPlace<HomeMainButtonsHelper>(ResourcesGoToData.Event, (buttons, place) => buttons.LeadsTo(place.Value, place.ResourceId));
        // A one-button event takes gems while it runs; the shop always does.
        services.AddGoToButton<HomeMainWindow>(QuestRouteRegistration.Spending, (home, quest) =>
            home.PointAtCircle("home_main_event_1button_", quest) ?? home.PointAt(Entrance.Shop, quest), when: (_, quest) => quest.modulation == ResourcesUtils.Gems);
    }
}
