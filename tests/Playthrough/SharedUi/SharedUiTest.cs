using static Velmorin.Client.Ui.MainChangeController;

namespace Velmorin.Playthrough;

/// <summary>A game in which doors lead nowhere but are written down, so that these tests need no feature.</summary>
public abstract class SharedUiTest : PlayedGame
{
    protected SharedUiTest() => Services = services =>
    {
        Record<Doors.Bank>();
        Record<Doors.Profile>();
        Record<Doors.Fellow>();
        Record<Doors.Family>();
        Record<Doors.Artifact>();
        Record<Doors.NewFellow>();
        Record<Doors.NewFamily>();
        Record<Doors.Dialogues>();
        Record<Doors.QuestGoal>();
        Record<Doors.ActivityCheck>();
        Record<Doors.ShortageOffer>();
        services.AddMainScreen<SampleScreen>(MainType.village);
        services.AddSingleton(new MainScreen(MainType.fellow, _ => Open(MainType.fellow)));

        void Record<T>() where T : IDoorRequest => services.AddDoor<T, Game>((_, request) => Open(request));
    };

    protected GameUi Ui => Get<GameUi>();

    protected List<object> Opened { get; } = [];

    /// <summary>What is behind a door lasts until it is set.</summary>
    protected Signal? Holds { get; set; }

    protected static RewardBase Resource(string id, ulong count) => new(RewardType.Resource, id, count);

    /// <summary>Leaves the player exactly so much.</summary>
    protected void Own(string id, ulong count) => Change(profile => profile.Resources.Resources[id] = count);

    protected void FinishVillageQuests(int count) => Change(profile => profile.Village.VillageQuestId["village"] = count + 1);

    protected void ShowRewards(params RewardBase[] rewards)
    {
        _ = Host.Run(() => Task.FromResult(Ui.ShowRewards(rewards)));
        Until(() => TopWindow is RewardsWindow { IsAtRest: true });
    }

    Task Open(object request)
    {
        Opened.Add(request);
        return Holds?.Wait() ?? Task.CompletedTask;
    }
}

/// <summary>A main screen with the widgets that follow the player.</summary>
public sealed class SampleScreen(GameUi ui) : UIWindowBase
{
    readonly ProfileSmallInfo profile = new(ui);
    readonly ResourcesPanel resources = new(ui);
    readonly ResourceCounter energy = new(ui, "date_energy", plus: true) { ShowsLimit = true };
    readonly UIButton giftButton = Buttons.Round("gift-fill").ShowsDot(() => ui.Player.Count("gift_box") > 0);
    readonly MainChangeController tabs = new(ui, MainType.village);

    protected override Node Layout() => new FullScreen("city-square", topFade: true)
    {
        profile,
        new TopBar { new EarningTooltipPanel(ui), resources, energy },
        giftButton.At(50, 200),
        tabs,
    };
}
