namespace Velmorin.Playthrough;

public sealed class ChanceHubTests : PlayedGame
{
    const string Hub = "MicrotransactionEventsWindow/";

    MicrotransactionEventServerData Records => Profile.MicrotransactionEventData;

    [Fact]
    public void Every_type_has_its_hub_and_its_announcement()
    {
        StartFair();
        foreach (var name in new[] { "mt_barrel_1", "mt_slots_1", "mt_pachinko_1", "mt_recruit_1" })
        {
            var data = this.OpenHub(name);
            Assert.Equal(data.ServerData.Guid, Records.MtEvents!.ActivityGuid);
            Assert.Equal(data.ConfigData.video_bg_name.Length > 0, All<EventClip>()[0].IsPlaying);
            Keep(name);
            Press(Key.Escape);

            var push = new MtBarrelPushWindow.ShowData(data.ConfigData, data.ServerData);
            Show(push);
            Keep(name + "-push");
            Assert.False(push.EnteredFeature);
            Tap("MtBarrelPushWindow/enterButton");
            Assert.True(push.EnteredFeature);
            Assert.IsType<MicrotransactionEventsWindow>(TopWindow);
            Press(Key.Escape);
        }
    }

    [Fact]
    public void Who_lives_here_already_is_not_announced_as_somebody_new()
    {
        StartFair();
        Change((profile, rules) => rules.RewardsApplier.ApplyRewards(profile, [new(RewardType.Family, "noemi", 1), new(RewardType.Fellow, "isaura", 1)], new SummonCommand()));
        this.OpenHub("mt_barrel_1");
        AssertReads(Hub + "secondRewards", Said("#familyfragment_noemi"));
        AssertReads(Hub + "headline", Said("#microtrans_event_small_reward_description_barrel_known"));
        Keep("friend-in-the-barrels");
        Press(Key.Escape);

        // As many as the reels' jackpot pays.
        this.OpenHub("mt_slots_1");
        Assert.Contains("resource,fellowfragment_isaura,100", All<RewardVisual>().Select(card => $"{card.Reward}"));
        Tap(Hub + "enterButton");
        Tap("SlotsEventWindow/chancesButton");
        AssertReads("SlotsEventChancesWindow/jackpotContainer", Said("#slots_event_window_chances_jackpot_fragments_guarantee", 80, 0));
    }

    [Fact]
    public void The_hub_follows_its_run_to_the_end()
    {
        StartFair();
        var run = Get<GameUi>().RunOf(this.OpenHub("mt_slots_1").ServerData);
        Tap(Hub + "bundlesButton");
        Assert.IsType<BankEventsWindow>(TopWindow);
        Press(Key.Escape);
        Tap(Hub + "shopButton");
        Assert.IsType<ShopWindow>(TopWindow);
        Press(Key.Escape);

        Sleep(run.TimeLeft + TimeSpan.FromSeconds(1));
        Assert.Matches(Said("#event_1button_claiming", ".+"), Text(Hub + "remaining"));
        Assert.False(Sees(Hub + "bundlesButton") || Sees(Hub + "achievementButton"));
        Keep("finished");
        AssertEnterLeadsTo<InfoWindow>();
        Give(ResourcesUtils.MtEventResourceSlots, 1);
        AssertEnterLeadsTo<SlotsEventWindow>();
        Sleep(run.TimeLeft - TimeSpan.FromSeconds(59));
        AssertEnterLeadsTo<InfoWindow>();

        Sleep(run.TimeLeft);
        Until(() => !IsShown<MicrotransactionEventsWindow>(), 2);
    }

    [Fact]
    public void A_shop_that_was_left_open_closes_with_the_play_and_sells_nothing_more()
    {
        StartFair();
        var run = Get<GameUi>().RunOf(this.OpenHub("mt_slots_1").ServerData);
        Tap(Hub + "bundlesButton");
        var bundles = Get<BundleVisualUtils>();
        var group = bundles.Module.GetActiveBundleGroups(new(nameof(BankEventsWindow), "reels"))[0];

        Sleep(run.TimeLeft);

        Assert.All(group.Bundles, bundle => Assert.False(Host.Run(() => bundles.BuyBundle(bundle, group, ""))));
        Assert.Empty(Host.Browser.Opened);
        Until(() => !IsShown<BankEventsWindow>(), 2);
    }

    [Fact]
    public void Gold_spins_come_once_a_day()
    {
        StartFair();
        this.OpenHub("mt_slots_1");
        AssertEnterLeadsTo<SlotsEventWindow>();
        AssertEnterLeadsTo<SlotsEventWindow>();
        Assert.Equal(5, Records.Slots!.GoldSpinsLeft);
        Sleep(TimeSpan.FromDays(1));
        AssertEnterLeadsTo<SlotsEventWindow>();
        Assert.Equal(10, Records.Slots!.GoldSpinsLeft);
    }

    [Fact]
    public void The_big_reward_has_a_price_until_it_is_owned()
    {
        StartFair();
        Give("summon_resource_barrel_fellow", 31);
        var row = this.OpenHub("mt_barrel_1").ConfigData;
        Assert.Equal("31 / 32", Text(Hub + "bigReward/containerFellowFamily/exchange/resourceCount"));
        Assert.False(Get<ChanceEventDoors>().CanExchange(row));
        Give("summon_resource_barrel_fellow", 1);
        Assert.True(Get<ChanceEventDoors>().CanExchange(row));

        Tap(Hub + "bigReward/containerFellowFamily/exchange/extraExchangeButton");
        Assert.IsType<FellowInfoWindow>(TopWindow);
        Execute(new SummonCommand { Id = 1, ActivityGuid = Records.MtEvents!.ActivityGuid });
        Give("summon_resource_barrel_fellow", 32);
        Press(Key.Escape);
        Assert.Equal("32", Text(Hub + "bigReward/containerFellowFamily/exchange/resourceCount"));
        Assert.False(Get<ChanceEventDoors>().CanExchange(row));
        Tap(Hub + "enterButton");
        this.CloseRewards();
        AssertReads("BarrelEventWindow/extraExchangeButton", Said("#label_open"));
    }

    [Fact]
    public void A_day_is_claimed_at_once_and_big_rewards_at_closing()
    {
        StartFair();
        var row = this.OpenHub("mt_barrel_1").ConfigData;
        Assert.False(Get<ChanceEventDoors>().HasQuestReward(row));
        this.Complete(2002, 2003, 2111);
        Assert.True(Get<ChanceEventDoors>().HasQuestReward(row));
        Tap(Hub + "achievementButton");
        Keep("quests");

        Tap(All<DailyQuestElement>()[0].Tree().OfType<UIButton>().Last(button => button.ActiveInTree));
        Assert.Equal(["resource,mt_event_resource_barrel,2"], this.CloseRewards());
        Tap(All<TopTab>()[1]);
        Keep("second-day");
        Press(Key.Escape);
        Assert.Equal(["resource,mt_event_resource_barrel,1"], this.CloseRewards());
        Assert.False(Get<ChanceEventDoors>().HasQuestReward(row));
    }

    [Theory]
    [InlineData("fellowskin_isaura", "Invalid skin id format: fellowskin_isaura")]
    [InlineData("nobody", "Character not found")]
    public void A_second_reward_that_is_nobody_shows_no_card(string id, string error)
    {
        StartFair();
        this.OpenHub("mt_slots_1");
        ExpectError(error);
        ExpectError("Character not found");
        var view = All<SecondRewardPreviewEvent>()[0];
        view.InitRewardPreview(new(RewardType.Fellow, id, 1));
        Assert.DoesNotContain(view.Children, card => card.Active);
    }

    void StartFair()
    {
        Server.Feature<ActivitySchedule>().RunAllAtOnce();
        Start();
    }

    void AssertEnterLeadsTo<TWindow>()
    {
        Tap(Hub + "enterButton");
        Assert.IsType<TWindow>(TopWindow);
        Press(Key.Escape);
    }
}
