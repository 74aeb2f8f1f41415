namespace Velmorin.Client.Features;

/// <summary>The people who help to run the harbour: their collection, and the window in which each of them grows.</summary>
public sealed class FellowsFeature : Feature
{
    /// <summary>Up to this rank a new fellow comes every few minutes.</summary>
    const int LastBeginnerRank = 3;

    public override void Register(IServiceCollection services)
    {
        services.AddMainScreen<FellowCollectionWindow>(MainChangeController.MainType.fellow);
        services.AddWarmUp<Player>(player => [() => AskPower(player)]);
        services.AddGoTo<FellowCollectionWindow>(FellowQuestTypes.All.Except(QuestRouteRegistration.Spending));
        services.AddSpending<FellowCollectionWindow>(ResourcesUtils.SkillScroll);
        services.AddDoor<Doors.Fellow, WindowManager>((windows, door) => windows.Show(new FellowInfoWindow.ShowData(door.Id)
        {
            Page = door.AtStars ? FellowInfoPageType.Stella : door.SkinId is null ? FellowInfoPageType.LevelUp : FellowInfoPageType.Skins,
            SkinsPageShowData = new() { SkinId = door.SkinId },
            Offer = door.Offer,
        }));
        services.AddDoor<Doors.NewFellow, WindowManager>((windows, door) => windows.ShowAndWait(new FellowNewWindow.ShowData(door.Id)));
        services.OnLoading<GameUi>(LoadingStep.Preload,
            ui => ui.Player.Profile.Profile.PlayerRank <= LastBeginnerRank ? ui.Windows.GetWindow<FellowNewWindow>() : Task.CompletedTask);
    }

    static void AskPower(Player player)
    {
        if (player.Profile.Fellows.Collection is [var first, ..]) new FellowPowerCache(player.Rules.FellowModule).GetPower(player.Profile, first);
    }
}
