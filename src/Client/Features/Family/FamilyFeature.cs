namespace Velmorin.Client.Features;

/// <summary>The people who share the player's house: their collection, dates with them, and the window in which each bond grows.</summary>
public sealed class FamilyFeature : Feature
{
    public override void Register(IServiceCollection services)
    {
        services.AddSingleton<FamilyDates>();
        services.AddEntrance<FamilyCollectionWindow>(Entrance.Family);
        services.AddDot<IServiceProvider>(Entrance.Family, provider =>
            provider.GetRequiredService<FellowBadgeManager>().HasAnyFamilyBadge(provider.GetRequiredService<Player>().Profile));
        services.AddGoTo(Entrance.Family, [QuestProgressTypes.ReceiveAmbassador]);
        services.AddGoTo<FamilyCollectionWindow>(FamilyQuestTypes.All);
        services.AddDoor<Doors.Family, WindowManager>((windows, door) => windows.Show(new FamilyInfoWindow.ShowData(door.Id)
        {
            Page = door.AtStars ? FamilyInfoPageType.Stella : door.SkinId is null ? FamilyInfoPageType.Main : FamilyInfoPageType.Skins,
            SkinsPageShowData = new() { SkinId = door.SkinId },
            Offer = door.Offer,
        }));
        services.AddDoor<Doors.NewFamily, WindowManager>((windows, door) => windows.ShowAndWait(new FamilyNewWindow.ShowData(door.Id)));
        // The first one moves in within the first minutes.
        services.OnLoading<GameUi>(LoadingStep.Preload,
            ui => ui.Player.Profile.Family.Collection is null or [] ? ui.Windows.GetWindow<FamilyNewWindow>() : Task.CompletedTask);
    }
}
