using Microsoft.Extensions.DependencyInjection.Extensions;

namespace Velmorin.Playthrough;

public sealed class RecruitWindowTests : EventScreenTest<RecruitEventWindow>
{
    const string Activity = "mt_recruit_1", Pass = ResourcesUtils.MtEventResourceRecruit;

    [Fact]
    public void The_curtain_plays_before_the_rewards_and_holds_the_window()
    {
        Enter(Activity, 12);
        Keep("theatre");
        var before = Balances();

        Tap(Screen + "summonX10");
        Press(Key.Escape);

        Assert.Equal((2ul, Window), (Player.Count(Pass), TopWindow));
        Assert.False(IsInReach(Find(Screen + "summonX1")));
        Keep("shut", after: 0.6);
        Keep("open", after: 0.7);
        AssertListsGainsSince(before);
        Keep("rewards", after: 1.5);
        Assert.False(Window.IsBusy);
        Assert.Equal(0, Find(Screen + "flashImage").Alpha);
    }

    [Fact]
    public void What_was_won_is_shown_also_when_the_run_ends_behind_the_curtain()
    {
        Enter(Activity, 11);
        Sleep(Get<GameUi>().FindRun(Activity)!.End - Player.Now - TimeSpan.FromSeconds(2));
        var before = Balances();
        Tap(Screen + "summonX10");
        AssertListsGainsSince(before);
        Assert.Null(Get<GameUi>().FindRun(Activity));
        this.CloseRewards();
        Until(() => !IsShown<RecruitEventWindow>(), 2);
    }

    [Fact]
    public void The_last_passes_reach_goals_also_once_the_show_is_over()
    {
        Services = services => services.RemoveAll<HomePopupStep>();
        Enter(Activity, 11);
        Sleep(Get<GameUi>().FindRun(Activity)!.EndOfPlay - Player.Now + TimeSpan.FromMinutes(1));
        Show<HomeMainWindow>(hideOtherWindows: true);
        this.OpenHub(Activity);
        Tap("MicrotransactionEventsWindow/enterButton");
        Tap(Screen + "summonX10");
        this.CloseRewards();

        Show<HomeMainWindow>(hideOtherWindows: true);
        Assert.Equal(["resource,mt_event_resource_recruit,1", "resource,gems,40"], this.CloseRewards());
    }

    [Fact]
    public void Skipping_is_remembered_and_missing_passes_are_asked_for()
    {
        Enter(Activity, 4);
        Tap(Screen + "isSkipAnimCheckBox");
        Press(Key.Escape);
        Tap("MicrotransactionEventsWindow/enterButton");
        Tap(Screen + "probabilityButton");
        Keep("chances");
        Assert.Equal("resource,fellowfragment_isaura,40", $"{All<RewardVisual>()[0].Reward}");
        Press(Key.Escape);
        Tap(Screen + "summonX10");
        Assert.Equal(6ul, Assert.IsType<NotEnoughWindow>(TopWindow).Data.NeedCount);
        Press(Key.Escape);

        Tap(Screen + "summonX1");

        Assert.True(IsShown<RewardsWindow>());
        Assert.True(Get<PlayerPrefsWrapper>().HasKey(RecruitEventWindow.SkipAnimPrefsKey));
    }

    [Fact]
    public void The_monkey_raises_the_curtain()
    {
        Enter(Activity, 100);
        new Monkey(this, seed: 1).Play(MonkeySteps);
    }
}
