namespace Velmorin.Playthrough;

public sealed class GameUiTests : SharedUiTest
{
    static SpendResourceCommand_FORTESTS Spend(ulong gems) => new() { ResourceId = "gems", Count = gems };

    static AddResourceCommand_FORTESTS Gain(ulong gems) => new() { ResourceId = "gems", Count = gems };

    [Fact]
    public void Buying_pays_or_tells_what_is_missing()
    {
        Start();
        Own("gems", 50);
        Assert.True(Ui.Buy("gems", 50, Spend(50)));
        Assert.False(Ui.Buy("gems", 1, Gain(7)));
        Until(IsShown<NotEnoughWindow>);
        Assert.Equal((new NotEnoughWindow.ShowData("gems", 1), 0UL), (((NotEnoughWindow)TopWindow!).Data, Player.Count("gems")));
    }

    [Fact]
    public void Only_a_claim_that_took_effect_shows_rewards()
    {
        Start();
        ExpectError("Not enough resources");
        Assert.False(Ui.Claim(new UseResourceCommand { ResourceId = "gift_box", CountUse = 1 }, [Resource("gems", 5)]));
        Settle();
        Assert.False(IsShown<RewardsWindow>());

        Assert.True(Ui.Claim(Gain(12), [Resource("gems", 5), Resource("vip", 3), Resource("gold", 1_234_567), Resource("gems", 7)]));
        Assert.Equal("×12 ×1.23M", string.Join(' ', Text("RewardsWindow/fewCards").Split(' ').Where(word => word[0] == '×')));
    }

    [Fact]
    public void Gains_that_come_by_themselves_are_shown_one_after_the_other()
    {
        Start();
        Ui.ShowGainsInTurn([Resource("gems", 5)]);
        Ui.ShowGainsInTurn([Resource("gems", 7)]);
        foreach (var count in new[] { "×5", "×7" })
        {
            Until(() => IsShown<RewardsWindow>() && Text("RewardsWindow/fewCards").Contains(count));
            Wait(1);
            Press(Key.Escape);
        }
    }

    [Fact]
    public void A_draw_is_predicted_before_the_command_and_the_counters_keep_it_secret()
    {
        Start();
        Own("gems", 10);
        Show<SampleScreen>(hideOtherWindows: true);
        var (shown, predicted) = (new Signal(), 0UL);
        var drawing = Host.Run(() => Task.FromResult(Ui.Draw(() => Player.Count("gems"), Gain(5), before =>
        {
            predicted = before;
            return shown.Wait();
        })));
        Wait(2);
        Assert.Equal((10UL, "10"), (predicted, Text("SampleScreen/resources/gems")));
        shown.Set();
        Wait(0.8);
        Assert.Equal((true, "15"), (drawing.IsCompletedSuccessfully, Text("SampleScreen/resources/gems")));
    }

    [Fact]
    public void Waiting_for_a_window_ends_when_it_begins_to_close()
    {
        Start();
        var waiting = Host.Run(() => Task.FromResult(Windows.ShowAndWait(new InfoTooltipWindow.ShowData("Power", "More is better.", "i_fellow_power"))));
        Wait(1);
        Assert.False(waiting.IsCompleted);
        TopWindow!.HideWindow();
        Until(() => waiting.IsCompletedSuccessfully);
        Assert.True(IsShown<InfoTooltipWindow>());
    }

    [Fact]
    public void Dots_and_locks_are_asked_when_the_window_comes_to_the_top()
    {
        Start();
        Show<SampleScreen>(hideOtherWindows: true);
        Assert.Empty(All<NotificationDot>("SampleScreen/giftButton"));
        Assert.True(Find<MainChangeButton>("SampleScreen/tabs/fellow").IsLocked);
        Own("gift_box", 1);
        FinishVillageQuests(2);
        Show(new InfoWindow.ShowData("Hello"));
        Press(Key.Escape);
        Assert.Single(All<NotificationDot>("SampleScreen/giftButton"));
        Assert.False(Find<MainChangeButton>("SampleScreen/tabs/fellow").IsLocked);
    }

    [Fact]
    public void A_tab_that_opens_has_one_moment_once_nothing_lies_over_it()
    {
        Start();
        Show<SampleScreen>(hideOtherWindows: true);
        Assert.Empty(All<Opening>());
        Show(new InfoWindow.ShowData("Hello"));
        FinishVillageQuests(2);
        Wait(0.5);
        Assert.Empty(All<Opening>());

        Press(Key.Escape);
        Until(() => All<Opening>().Count == 1, 1);
        Wait(2);
        Show(new InfoWindow.ShowData("Hello again"));
        Press(Key.Escape);
        Wait(0.5);
        Assert.Empty(All<Opening>());
    }

    [Fact]
    public void A_locked_tab_says_why_and_an_open_one_holds_the_others_back_while_it_opens()
    {
        Start();
        Show<SampleScreen>(hideOtherWindows: true);
        Tap("SampleScreen/tabs/fellow");
        Assert.Empty(Opened);
        Assert.Equal(Ui.WhyLocked(Player.Constants.change_main_fellow_button_unlock), Get<FlyText>().Find<Label>()!.Text);

        FinishVillageQuests(2);
        Holds = new Signal();
        Tap("SampleScreen/tabs/fellow");
        Tap("SampleScreen/tabs/fellow");
        Assert.Single(Opened);
        Wait(5.1);
        Tap("SampleScreen/tabs/fellow");
        Assert.Equal(2, Opened.Count);
        Assert.Contains(FellowBadgeManager.FellowBadge, Get<FellowBadgeManager>().ShownSessionFellowBadge);
    }

    [Fact]
    public void The_storage_has_a_dot_for_enough_fragments_of_a_stranger()
    {
        Start();
        var fragment = Player.Table<FellowDataProvider>().FellowDictionary.Keys.Where(id => !Profile.HasFellow(id))
            .Select(id => Player.Rules.ResourcesProvider.GetFellowFragment(Profile, id))
            .First(item => item.exchange_resource_price > 30 && Player.IsUnlocked(item.binaryUnlockData));
        Own(fragment.id, fragment.exchange_resource_price - 1);
        Assert.False(Ui.MainScreens.StorageCheckBadge());
        Own(fragment.id, fragment.exchange_resource_price);
        Assert.True(Ui.MainScreens.StorageCheckBadge());
        Execute(new AddRewardCommand_FORTESTS { Rewards = [new(RewardType.Fellow, fragment.id.Split('_')[1], 1)] });
        Assert.False(Ui.MainScreens.StorageCheckBadge());
    }

    [Fact]
    public void What_grows_back_is_restored_without_a_tap()
    {
        Start();
        Own("date_energy", 0);
        Sleep(TimeSpan.FromDays(1));
        Until(() => Player.Count("date_energy") > 0, 2);
    }

    [Fact]
    public void New_people_are_introduced_one_after_another_fellows_first()
    {
        Start();
        Holds = new Signal();
        ShowRewards(new(RewardType.Family, "amara", 1), new(RewardType.Fellow, "dario", 1), new(RewardType.Fellow, "kofi", 1));
        Assert.Single(Opened);
        Holds.Set();
        Settle();
        Assert.Equal([new Doors.NewFellow("dario"), new Doors.NewFellow("kofi"), new Doors.NewFamily("amara")], Opened.Where(door => door is not Doors.Dialogues));
    }

    [Fact]
    public void A_tap_on_a_card_tells_what_it_is_and_one_beside_it_closes()
    {
        Start();
        ShowRewards(Resource("fellowskin_tamsin_festive", 1), Resource("gems", 3));
        var cards = All<RewardVisual>();
        Tap(cards[0]);
        Assert.Equal(new Doors.Fellow("tamsin", "festive"), Assert.Single(Opened));
        Tap(cards[1]);
        Until(IsShown<ResourcesInfoWindow>);
        Press(Key.Escape);
        Host.Tap(Find("RewardsWindow/ribbon"));
        Settle();
        Assert.False(IsShown<RewardsWindow>());
        Assert.Equal(new SkinReward(true, "mira", "summer_2"), SkinReward.Parse("fellowskin_mira_summer_2"));
    }
}
