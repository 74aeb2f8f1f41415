namespace Velmorin.Playthrough;

public sealed class StageWindowTests : VoyageTest
{
    StageWindow Board(Sample sample = Sample.Veteran)
    {
        Start(sample);
        return Show<StageWindow>(hideOtherWindows: true);
    }

    [Fact]
    public void A_new_player_sails_the_first_stage_and_convinces_the_neighbour()
    {
        Start((profile, rules) => rules.RewardsApplier.ApplyRewards(profile, new RewardBase(RewardType.Fellow, "tamsin", 1), new ProduceGoldCommand()));
        Give("gold", 1_000_000);
        Give("stage_boost_resource", 1);
        Show<StageWindow>(hideOtherWindows: true);
        var (scenes, met) = (0, new HashSet<Type>());

        for (var move = 0; move < 20; move++)
        {
            Tap(Go);
            scenes += SkipScenes();
            met.Add(TopWindow!.GetType());
            if (TopWindow is StageEventQuestionWindow) Tap("StageEventQuestionWindow/firstOptionButton");
            if (TopWindow is StageEventFellowsWindow)
            {
                Tap("StageEventFellowsWindow/quickAssignButton");
                Tap("StageEventFellowsWindow/assignButton");
            }
            if (TopWindow is StageEventRewardWindow) Tap("StageEventRewardWindow/claimButton");
        }

        Assert.Equal((5, 4, 0, "1-6"), (scenes, met.Count, Stage.unhandledRandomEvents.Count, Text("StageWindow/stageProgress")));
        SetPower(80);
        Tap(Go);
        Assert.Equal(1, SkipScenes());
        Tap("StageNegotiateWindow/goldBoostButton");
        Tap("StageNegotiateWindow/resourceBoostButton");
        Assert.EndsWith("+30%", Text("StageNegotiateWindow/myBanner"));
        Assert.False(Sees("StageNegotiateWindow/goldBoostButton"));

        Tap("StageNegotiateWindow/negotiateButton");
        Press(Key.Escape);
        Assert.IsType<StageNegotiateWindow>(TopWindow);
        Tap("StageNegotiateRewardsWindow/closeButton");
        Assert.Equal(1, SkipScenes());
        Assert.Equal("2-1", Text("StageWindow/stageProgress"));
        Assert.Equal("stage-palms-day", Find<StageHorizon>("StageWindow/scene/horizon").Address);
    }

    [Fact]
    public void A_double_click_pays_one_move_and_stops_a_ship_under_way()
    {
        var window = Board(Sample.FirstHour);
        SetCount("gold", 1_000_000_000_000);
        PutShipAt(5);
        var button = Find(Go);
        var middle = button.ToCanvas(button.Size / 2);
        Host.DoubleClick(middle);
        Assert.Equal(6ul, Stage.MovesMade);
        Wait(0.35);
        Host.DoubleClick(middle);
        Assert.Equal(7ul, Stage.MovesMade);

        Tap("StageWindow/autoModeCheckBox");
        Tap(Go);
        Until(() => Stage.MovesMade >= 10);
        Host.DoubleClick(middle);
        var stopped = Stage.MovesMade;
        Wait(1);
        Assert.Equal((stopped, false), (Stage.MovesMade, window.IsSailingByItself));
    }

    [Fact]
    public void Full_auto_passes_scenes_events_and_a_boss_and_stops_without_gold()
    {
        var window = Board(Sample.FirstHour);
        PutShipAt(15);
        SetCount("gold", 1_000_000_000_000);
        SetPower(200);
        var first = Stage.stage_num;
        Tap("StageWindow/fullAutoButton");
        Tap("StageFullAutoWindow/autoHandleCheckBox");
        Tap("StageFullAutoWindow/okButton");

        Until(() => Stage.stage_num > first && Stage.MovesMade > 5);
        Assert.Same(window, TopWindow);
        Assert.Empty(Stage.unhandledRandomEvents);

        Tap(Go);
        Assert.True(Sees("StageWindow/fullAutoRing"));
        Keep("stopped-on-full-auto");
        SetCount("gold", 2 * StageBalanceCalculator.GetMovementGoldPriceForStep(Profile, Player.Constants));
        Tap(Go);
        Until(IsShown<NotEnoughWindow>, 5);
        Assert.False(window.IsSailingByItself);
    }

    [Fact]
    public void Rewards_that_come_by_themselves_do_not_wait_until_the_ship_stops()
    {
        var window = Board(Sample.FirstHour);
        SetCount("gold", 1_000_000_000_000);
        Tap("StageWindow/autoModeCheckBox");
        Tap(Go);
        Wait(1);
        Get<GameUi>().ShowGainsInTurn([new(RewardType.Resource, "gems", 5)]);
        Until(IsShown<RewardsWindow>, 2);
        Assert.True(window.IsSailingByItself);
    }

    [Theory]
    [InlineData(100, 0, 0, true, 0, 0)]
    [InlineData(85, 5, 5, true, 0, 1)]
    [InlineData(70, 5, 1, true, 3, 1)]
    [InlineData(70, 2, 1, false, 0, 0)]
    public void The_crew_buys_what_it_takes_and_nothing_in_vain(ulong power, int mostGold, int mostItems, bool wins, int goldBoosts, int items)
    {
        Start(Sample.FirstHour);
        PutShipAt(20);
        SetCount("gold", 1_000_000_000_000);
        SetCount("stage_boost_resource", 9);
        SetPower(power);
        var (crew, before) = (Get<StageFullAutoController>(), Stage.stage_num);
        crew.Activate(mostGold, mostItems);

        Assert.Equal(wins, crew.AutoNegotiate());

        Assert.Equal((wins, goldBoosts, items), (Stage.stage_num > before, mostGold - crew.GoldBoostCount, 9 - (int)Player.Count("stage_boost_resource")));
    }

    [Fact]
    public void A_player_who_is_too_weak_loses_nothing_and_is_shown_how_to_grow()
    {
        Board(Sample.FirstHour);
        PutShipAt(20);
        SetPower(50);
        var before = Stage.stage_num;
        Tap(Go);
        SkipScenes();
        Tap("StageNegotiateWindow/negotiateButton");
        Assert.Equal(Get<GameUi>().Localization.GetTranslation("#lose_stage_negotiate"), Text("LosePvPWindow/titleText"));
        Keep("defeat");
        Press(Key.Enter);
        Assert.IsType<StageNegotiateWindow>(TopWindow);

        Tap("StageNegotiateWindow/negotiateButton");
        Tap("LosePvPWindow/fellowsButton");
        Until(IsShown<FellowCollectionWindow>, 5);
        Settle();
        Assert.Equal((before, false, false), (Stage.stage_num, IsShown<LosePvPWindow>(), IsShown<StageNegotiateWindow>()));
    }

    [Fact]
    public void A_boss_whom_the_crew_cannot_convince_ends_full_auto()
    {
        var window = Board(Sample.FirstHour);
        PutShipAt(19);
        SetCount("gold", 1_000_000_000_000);
        SetPower(50);
        Tap("StageWindow/fullAutoButton");
        Tap("StageFullAutoWindow/okButton");
        Until(IsShown<LosePvPWindow>, 5);
        Assert.Equal((true, false, false), (Stage.IsAtNegotiation, window.IsSailingByItself, Get<StageFullAutoController>().IsActive));

        Tap("LosePvPWindow/closeButton");
        Tap(Go);
        SkipScenes();
        Assert.IsType<StageNegotiateWindow>(TopWindow);
    }

    [Fact]
    public void Simple_auto_stops_at_a_full_log_and_before_the_boss()
    {
        var window = Board(Sample.FirstHour);
        SetCount("gold", 1_000_000_000_000);
        PutShipAt(16);
        LetWait([.. Enumerable.Repeat("evquiz_gull", 10)]);
        Tap("StageWindow/autoModeCheckBox");
        Tap(Go);
        Until(IsShown<InfoWindow>);
        Assert.Equal((17ul, false), (Stage.MovesMade, window.IsSailingByItself));

        Press(Key.Escape);
        Tap("StageWindow/eventsButton");
        Tap("StageHandleEventsWindow/autoHandleButton");
        Tap(Go);
        Until(() => !window.IsSailingByItself);
        Assert.Equal((20ul, 1), (Stage.MovesMade, Stage.unhandledRandomEvents.Count));
        Assert.Same(window, TopWindow);

        Restart();
        Show<StageWindow>(hideOtherWindows: true);
        Assert.True(Find<UICheckBox>("StageWindow/autoModeCheckBox").State);
    }

    [Fact]
    public void Locked_auto_modes_only_tell_why()
    {
        Start();
        Show<StageWindow>(hideOtherWindows: true);
        Tap("StageWindow/autoModeCheckBox");
        Assert.IsType<InfoWindow>(TopWindow);
        Press(Key.Escape);
        Assert.False(Find<UICheckBox>("StageWindow/autoModeCheckBox").State);

        Tap("StageWindow/fullAutoButton");
        Tap("StageFullAutoWindow/goldBoosts/plusButton");
        Tap("StageFullAutoWindow/okButton");
        Assert.Equal((0, false), (Find<BoostLimitCard>("StageFullAutoWindow/goldBoosts").Value, Get<StageFullAutoController>().IsActive));
    }

    [Fact]
    public void Fellows_go_only_when_all_slots_are_filled_and_a_question_can_wait()
    {
        Board();
        LetWait("evteam_race", "evquiz_tide");
        Tap("StageWindow/eventsButton");
        TapFirst("selectButton");
        var (window, cards) = ((StageEventFellowsWindow)TopWindow!, All<FellowPreview>());
        Tap(cards[0]);
        Tap("StageEventFellowsWindow/assignButton");
        Assert.Same(window, TopWindow);
        Tap(cards[1]);
        Tap(cards[2]);
        Assert.Equal([cards[1].Id, cards[2].Id], window.Chosen);

        Tap("StageEventFellowsWindow/quickAssignButton");
        Tap("StageEventFellowsWindow/assignButton");
        Assert.True(((StageEventRewardWindow)TopWindow!).Data.isWin);
        Tap("StageEventRewardWindow/claimButton");

        TapFirst("selectButton");
        Tap("StageEventQuestionWindow/skipButton");
        TapFirst("selectButton");
        var before = Player.Count("basic_earning_card");
        Tap("StageEventQuestionWindow/firstOptionButton");
        Assert.Equal((false, before + 1), (((StageEventRewardWindow)TopWindow!).Data.isWin, Player.Count("basic_earning_card")));
        // That was the last one.
        Tap("StageEventRewardWindow/claimButton");
        Assert.IsType<StageWindow>(TopWindow);
    }
}
