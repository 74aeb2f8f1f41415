using Microsoft.Extensions.DependencyInjection.Extensions;

namespace Velmorin.Playthrough;

/// <summary>The queue, with pop-ups that only say their kind. The sheet allows two in a run, and a run every five minutes.</summary>
public class HomePopupTests : PlayedGame
{
    static readonly TimeSpan interval = TimeSpan.FromSeconds(301);

    [Fact]
    public void Pop_ups_come_in_their_order_within_budget_and_interval()
    {
        Begin(Saying(HomePopup.Bundles), Saying(HomePopup.LoginBonus), Saying(HomePopup.SevenDays), Saying(HomePopup.MtEvents));
        Assert.Equal(["MtEvents", "SevenDays"], CloseAll());
        Assert.Empty(ComeBack(after: TimeSpan.Zero));
        Assert.Equal(["LoginBonus", "Bundles"], ComeBack(interval));
    }

    [Fact]
    public void What_keeps_a_place_comes_in_the_same_run_and_still_in_its_order()
    {
        Begin(Saying(HomePopup.ThreeDaysBundle), Saying(HomePopup.MtEvents), Saying(HomePopup.LoginBonus) with { KeepsPlace = () => true }, Saying(HomePopup.Bundles));
        Assert.Equal(["ThreeDaysBundle", "LoginBonus"], CloseAll());
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void After_a_scene_nothing_comes_before_the_next_visit(bool beginsAsHomeAppears)
    {
        Begin(Saying(HomePopup.ThreeDaysBundle), Saying(HomePopup.Bundles));
        CloseAll();
        if (beginsAsHomeAppears) Show<CityMainWindow>(hideOtherWindows: true);
        Sleep(interval);
        if (beginsAsHomeAppears) _ = Windows.Show<HomeMainWindow>(hideOtherWindows: true);
        Wait(0.1);
        _ = Get<DialogueModule>().ShowDialogueSequence("meet_kofi");
        Until(() => TopWindow is DialogueWindow { HasArrived: true });
        Until(() =>
        {
            Press(Key.S);
            return TopWindow is not DialogueWindow;
        });
        Assert.Empty(CloseAll());
        Assert.Equal(["ThreeDaysBundle", "Bundles"], ComeBack(after: TimeSpan.Zero));
    }

    [Fact]
    public void Whoever_is_led_home_finds_nothing_over_the_way()
    {
        Register(Saying(HomePopup.ThreeDaysBundle));
        Start(Sample.Veteran);
        CloseAll();
        Show<CityMainWindow>(hideOtherWindows: true);
        Sleep(interval);
        Get<QuestGoToController>().Lead(new("reach_rank_total", "99", ""), isDone: () => false);
        Until(() => TopWindow is HomeMainWindow { IsAtRest: true });
        Wait(0.5);
        Assert.IsType<HomeMainWindow>(TopWindow);
        Assert.NotNull(Get<QuestGoToController>().PointsAt);
        Wait(QuestGoToController.PingLifetime);
        // The pointer stays until the quest is done, which can take days.
        Assert.Equal(["ThreeDaysBundle"], ComeBack(after: TimeSpan.Zero));
    }

    [Fact]
    public void Whoever_leaves_before_anything_has_come_has_it_at_the_next_visit()
    {
        Register(Saying(HomePopup.LoginBonus));
        Start(profile => profile.Profile.PlayerRank = 6);
        _ = Windows.Show<HomeMainWindow>(hideOtherWindows: true);
        Wait(0.2);
        Assert.Equal(["LoginBonus"], ComeBack(after: TimeSpan.Zero));
    }

    [Fact]
    public void Nothing_comes_before_the_unlock()
    {
        Register(Saying(HomePopup.LoginBonus));
        Start();
        Show<HomeMainWindow>(hideOtherWindows: true);
        Assert.Empty(CloseAll());
    }

    [Fact]
    public void A_pop_up_waits_until_the_player_is_back_from_what_the_one_before_opened()
    {
        Begin(new(HomePopup.SevenDays, async _ =>
        {
            await Windows.Show<SettingsWindow>();
            return 1;
        }), Saying(HomePopup.LoginBonus));
        Wait(2);
        Assert.IsType<SettingsWindow>(TopWindow);
        Press(Key.Escape);
        Assert.Equal(["LoginBonus"], CloseAll());
    }

    [Fact]
    public void An_error_ends_only_its_own_run()
    {
        var runs = 0;
        ExpectError("broken");
        Begin(new(HomePopup.ThreeDaysBundle, _ => runs++ == 0 ? throw new InvalidOperationException("broken") : Task.FromResult(0)), Saying(HomePopup.Bundles));
        Assert.Empty(CloseAll());
        Assert.Equal(["Bundles"], ComeBack(interval));
    }

    [Fact]
    public void An_event_is_announced_once_and_entering_it_ends_the_run()
    {
        Server.Feature<ActivitySchedule>().RunAllAtOnce();
        Begin(new(HomePopup.OneButtonEvents, run => run.AnnounceEvent(Player.Table<Events1ButtonConfigProvider>().events.Values,
            row => new($"home_main_event_1button_{row.Id}", row.activity_name, row.activity_group),
            async (_, _) => await Saying(HomePopup.OneButtonEvents).Push(run) > 0, oncePerEvent: true)), Saying(HomePopup.Bundles));
        Assert.Equal(["OneButtonEvents"], CloseAll());

        Restart();
        Show<HomeMainWindow>(hideOtherWindows: true);
        Assert.Equal(["Bundles"], CloseAll());
    }

    [Fact]
    public void Every_kind_has_its_own_pop_up_in_the_game()
    {
        // The veteran's game begins at home.
        Start(Sample.Veteran);
        List<Type> seen = [];
        for (var visit = 0; visit < 5; visit++)
        {
            for (Wait(0.5); TopWindow is not HomeMainWindow && seen.Count < 20; Wait(0.5))
            {
                seen.Add(TopWindow!.GetType());
                Press(Key.Escape);
            }
            Show<CityMainWindow>(hideOtherWindows: true);
            Sleep(interval);
            Show<HomeMainWindow>(hideOtherWindows: true);
        }
        Assert.Equal(
        [
            typeof(ThreeDaysBundleWindow), typeof(LoginBonus7DaysWindow), typeof(MtBarrelPushWindow), typeof(GameEventsPushWindow),
            typeof(Events1ButtonPushWindow), typeof(SevenDaysPushWindow), typeof(BundleValueWindow),
        ], seen.Distinct());
        // Its gift was never taken.
        Assert.Single(seen, typeof(LoginBonus7DaysWindow));
    }

    HomePopupStep Saying(HomePopup kind) => new(kind, async _ =>
    {
        await Windows.ShowAndWait(new InfoWindow.ShowData(kind.ToString()));
        return 1;
    });

    void Register(params HomePopupStep[] steps) => Services = services =>
    {
        services.RemoveAll<HomePopupStep>();
        foreach (var step in steps) services.AddSingleton(step);
    };

    void Begin(params HomePopupStep[] steps)
    {
        Register(steps);
        Start(profile => profile.Profile.PlayerRank = 6);
        Show<HomeMainWindow>(hideOtherWindows: true);
    }

    List<string> ComeBack(TimeSpan after)
    {
        Show<CityMainWindow>(hideOtherWindows: true);
        if (after > TimeSpan.Zero) Sleep(after);
        Show<HomeMainWindow>(hideOtherWindows: true);
        return CloseAll();
    }

    List<string> CloseAll()
    {
        List<string> seen = [];
        for (Wait(0.5); TopWindow is InfoWindow popup; Wait(0.5))
        {
            seen.Add(popup.Data.Text);
            Press(Key.Escape);
        }
        return seen;
    }
}
