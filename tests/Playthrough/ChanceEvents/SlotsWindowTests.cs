namespace Velmorin.Playthrough;

public sealed class SlotsWindowTests : PlayedGame
{
    const string Screen = "SlotsEventWindow/", Ticket = ResourcesUtils.MtEventResourceSlots;

    SlotsEventWindow window = null!;

    MicrotransactionEventSlotsServerData Record => Profile.MicrotransactionEventData.Slots!;

    MicrotransactionEventSlotsConfigData Set => Player.Table<MicrotransactionEventSlotsConfigProvider>().RewardSets[0];

    SlotMachine Machine => Find<SlotMachine>(Screen + "machine");

    [Theory]
    [InlineData(0, 0, 1, 22, 126)]
    [InlineData(378, 3, 1, 44, 126)]
    [InlineData(882, 0, 5, 22, 126)]
    [InlineData(40, 7, 0, 44, 40)]
    public void A_reel_runs_smoothly_past_its_symbol_and_bounces_back(float from, int target, int loops, float speed, float height)
    {
        var spin = new ReelSpin(from, target, loops, speed, slotCount: 8, height);
        Assert.Equal(target * height, ReelSpin.Wrapped(spin.Final, 8 * height), 0.01);
        Assert.True(spin.Final - from >= loops * 8 * height);
        Assert.Equal(spin.Final + Math.Min(24, height * 0.45), spin.At(spin.StopTime).Offset, 0.1);
        Assert.Equal([(from, 0), (spin.Final, 0)], new[] { spin.At(0), spin.At(spin.Duration + 0.001f) });
        for (var time = 0.01f; time < spin.StopTime; time += 0.01f)
        {
            Assert.InRange(spin.At(time).Offset - spin.At(time - 0.01f).Offset, -0.01, speed * height * 0.0101);
        }
    }

    [Fact]
    public void The_reels_rest_on_the_drawn_symbols_of_tickets_and_of_gold()
    {
        Enter(tickets: 1);
        Keep("at-rest");
        Spin("x1Button", 1, gold: false);
        Tap(Screen + "x1Button");
        Assert.IsType<NotEnoughWindow>(TopWindow);
        Press(Key.Escape);

        Give(ResourcesUtils.Gold, 5 * Set.RollPriceGold);
        Spin("goldRolls/goldButton", 1, gold: true);
        Tap(Screen + "goldRolls/multipleRollToggle");
        AssertReads(Screen + "goldRolls/goldButton", Said("#slots_event_window_gold_button_label", 4));
        Spin("goldRolls/goldButton", 4, gold: true);
        Tap(Screen + "goldRolls/goldButton");
        Assert.False(window.IsBusy || Find<UIButton>(Screen + "goldRolls/goldButton").LooksReady);
        Assert.Equal(5, Record.RollCountGold);
    }

    [Fact]
    public void A_fever_doubles_the_spins_and_a_jackpot_is_announced()
    {
        Enter(tickets: 12, record =>
        {
            Array.Fill(record.FeverState, true);
            record.RollCount = Set.GuaranteedJackpots[0].NeededRolls - 2;
        });
        AssertReads(Screen + "x1Button", Said("#slots_event_window_x1_button_label", 2));
        AssertReads(Screen + "x11Button", Said("#slots_event_window_x11_button_label", 22));

        Tap(Screen + "machine/lever");
        Assert.All(Machine.Reels.Reels, reel => Assert.True(reel.BlurStrength > 0.5f));
        Assert.Equal("0/100", Text(Screen + "fragments/characterFragmentProgress"));
        Keep("spinning", after: 0.1);
        Tap(Screen + "x11Button");
        Until(() => !window.IsBusy);

        Assert.Equal(11ul, Player.Count(Ticket));
        Assert.Equal("×20", Text(Screen + "streakPopup"));
        Assert.Equal(Said("#slots_event_window_streak_congratulations_nameless", Get<GameUi>().WordsOf(Set.GuaranteedJackpots[0].Reward).Name, 100),
            Text(Screen + "machine/congratulationsLabel"));
        Assert.Equal(Player.Count("fellowfragment_isaura").OutOf(100), Text(Screen + "fragments/characterFragmentProgress"));
        AssertReads(Screen + "x11Button", Said("#slots_event_window_x11_button_label", 11));
        Keep("jackpot");
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Closing_in_the_middle_of_eleven_spins_loses_nothing_and_leaves_nothing_running(bool byArrow)
    {
        Enter(tickets: 10);
        Press(Key.Escape);
        Wait(1);
        var running = Game.RunningWork;
        Press(Key.Enter);
        var won = MicrotransactionEventSlotsCommandProcessor.PreviewRoll(Profile, Set, goldRoll: false, 11).SelectMany(spin => spin.Rewards);
        var expected = RewardBase.CombineRewards(won).ToDictionary(reward => reward.RewardId, reward => Player.Count(reward.RewardId) + ulong.Parse(reward.RewardValue));

        Tap(Screen + "x11Button");
        Wait(3);
        if (byArrow) Tap(Screen + "closeButton");
        else Press(Key.Escape);
        Assert.NotEmpty(this.CloseRewards());
        Sync();
        Wait(1);

        Assert.All(expected, pair => Assert.Equal(pair.Value, Player.Count(pair.Key)));
        Assert.InRange(Game.RunningWork, 0, running);
        Assert.False(Get<GameUi>().KeepsGainsSecret);
        Press(Key.Enter);
        Assert.Equal((false, 0), (window.IsBusy, Machine.Tray.Count));
        Assert.All(Machine.Reels.Reels, reel => Assert.Equal(0, reel.BlurStrength));
    }

    [Fact]
    public void The_end_of_the_run_waits_for_the_last_spin()
    {
        Enter(tickets: 10);
        Sleep(Get<GameUi>().RunOf(window.Data.ServerData).End - Player.Now - TimeSpan.FromSeconds(2));
        Tap(Screen + "x11Button");
        Wait(4);
        Assert.True(window is { IsBusy: true, IsLeaving: false });
        Until(() => !window.IsBusy);
        Until(() => !window.Active, 2);
    }

    [Fact]
    public void A_refused_roll_is_not_shown()
    {
        Enter(tickets: 1);
        Change(profile => profile.MicrotransactionEventData.Slots!.ActivityGuid = Guid.Empty);
        ExpectError("activity guid mismatch");
        Tap(Screen + "x1Button");
        Assert.Equal((false, 1ul), (window.IsBusy, Player.Count(Ticket)));
        Assert.All(Machine.Reels.Reels, reel => Assert.Equal(0, reel.BlurStrength));
    }

    [Fact]
    public void Only_tickets_list_a_jackpot()
    {
        const string Chances = "SlotsEventChancesWindow/";
        Enter(tickets: 0, record => record.RollCount = 34);
        Tap(Screen + "chancesButton");
        var promise = Said("#slots_event_window_chances_jackpot_character_guarantee", 80, 34, Said("#fellow_id_isaura_name"));
        AssertReads(Chances + "jackpotContainer", promise);
        Assert.Equal(Said("#slots_event_window_chances_streak5_title", "1.6"), Text(Chances + "streak5"));
        Keep("chances");
        Tap(Chances + "goldTabButton");
        Assert.False(Sees(Chances + "jackpotContainer"));
        Keep("chances-gold");
        Tap(Chances + "streak3/infoButton");
        Assert.Equal(7, All<RewardVisualWithChanceAndLimit>().Count);
        Keep("chances-of-three");
    }

    [Fact]
    public void A_monkey_breaks_nothing()
    {
        Enter(tickets: 40);
        new Monkey(this, seed: 1).Play(int.Parse(Environment.GetEnvironmentVariable("VELMORIN_MONKEY_STEPS") ?? "30"));
    }

    void Enter(ulong tickets, Action<MicrotransactionEventSlotsServerData>? prepare = null)
    {
        Server.Feature<ActivitySchedule>().RunAllAtOnce();
        Start();
        Execute(new MicrotransactionEventSlotsStartCommand { ActivityGuid = this.OpenHub("mt_slots_1").ServerData.Guid });
        Change(profile =>
        {
            profile.Resources.Resources[Ticket] = tickets;
            prepare?.Invoke(Record);
        });
        Tap("MicrotransactionEventsWindow/enterButton");
        window = Assert.IsType<SlotsEventWindow>(TopWindow);
    }

    void Spin(string button, int count, bool gold)
    {
        var last = MicrotransactionEventSlotsCommandProcessor.PreviewRoll(Profile, Set, gold, count)[^1];
        Tap(Screen + button);
        Assert.True(window.IsBusy);
        Until(() => !window.IsBusy);
        Assert.Equal(last.Reels.Select(Machine.Reels.LookOf), Machine.Reels.Reels.Select(reel => reel.Shown));
        Assert.All(Machine.Reels.Reels, reel => Assert.Equal((0, 0), (reel.OffsetPixels % SlotsReel.SlotHeight, reel.BlurStrength)));
    }
}
