namespace Velmorin.Playthrough;

public sealed class ArenaWindowsTests : ArenaTest
{
    [Fact]
    public void A_deck_is_built_cheered_on_and_watched_to_its_result()
    {
        EnterArena();
        Keep("main");
        Tap("PvPWindow/pvpButton");
        Tap(Deck + "/startButton");
        Assert.IsType<InfoWindow>(TopWindow);
        Press(Key.Escape);

        // The seventh is ignored; the first leaves by its slot, and then there is room.
        Choose(0, 1, 2, 3, 4, 5, 6);
        Tap(All<AddFellowButton>()[0]);
        Choose(6);
        Assert.Equal(Strongest(6, skip: 1), PvP.Deck.Fellows);
        Tap(Deck + "/multiPvPCheckBox");
        Keep("deck");
        Tap(Deck + "/deckBuffButton");
        Keep("skills");
        Press(Key.Escape);

        Tap(Deck + "/startButton");
        Tap(Prepare + "/motivateButton");
        Keep("prepare", after: 0.3);
        Tap(Prepare + "/theirs/armyButton");
        Keep("overview", after: 0.8);
        Press(Key.Escape);
        Give("gold", PvPUtils.GetMotivatePrice(Profile, Player.Table<MathFunctions>(), 9));
        Tap(Prepare + "/multiMotivateCheckBox");
        Tap(Prepare + "/motivateButton");
        Assert.Equal((10, false), (PvP.MotivatedCount, Sees(Prepare + "/motivateButton")));

        var opponent = Get<PvPRepositoriesCollection>().GetCachedOpponent(Guid.Empty)!;
        var expected = PvPUtils.GetFightOutcome(Profile, Player.Rules, new() { DeckID = -1, Count = 3 }, opponent);
        var crowns = Player.Count("pvp_shop_resource");
        Tap(Prepare + "/fightButton");
        Keep("duel-words", after: 0.4);
        Keep("duel-hit", after: 0.5);
        Keep("duel-won-over", after: 2.4);
        Tap("PvPFightWindow/speedCheckBox");
        Until(() => TopWindow is PvPWinWindow, 6);

        Assert.Equal(expected.Defeated, All<PvPFightFellowSmallView>("PvPFightWindow/theirs").Count(face => face.IsLocked));
        Assert.Equal(expected.Lost, All<PvPFightFellowSmallView>("PvPFightWindow/mine").Count(face => face.IsLocked));
        Keep("win", after: 1);
        Assert.Equal($"+{3 * expected.Defeated}", Text("PvPWinWindow/myInfluenceText"));
        Assert.Equal(crowns + 3 * (ulong)expected.Defeated, Player.Count("pvp_shop_resource"));
        Press(Key.Enter);
        Assert.IsType<PvPWindow>(TopWindow);

        // They have used up their fights and rest, until their cards wake by themselves.
        Tap("PvPWindow/pvpButton");
        Choose(1);
        Assert.Empty(PvP.Deck.Fellows);
        Keep("resting");
        Sleep(TimeSpan.FromSeconds(Player.Constants.pvp_fellow_fight_delay));
        Choose(1);
        Assert.Single(PvP.Deck.Fellows);
    }

    [Fact]
    public void Skills_that_come_with_a_later_level_are_not_listed()
    {
        EnterArena(profile => profile.Fellows.Collection!.Single(fellow => fellow.Id == "isaura").Level = 39);
        Show(new PvPSkillsBuffWindow.ShowData(new() { Fellows = ["isaura", "tamsin"] }));
        Assert.Single(All<PvPSkillsBuffWindowElement>());
    }

    [Fact]
    public void The_report_that_was_looked_at_last_is_answered_and_all_who_fought_learn()
    {
        EnterArena();
        Give("advanced_pvp_fight_resource", 1);
        var invitations = Player.Count("advanced_pvp_fight_resource");
        Tap("PvPWindow/prestigeButton");
        Keep("speeches");
        var name = ((Label)All<PvPPrestigeWindowElement>()[1].Find("initiatorNameText")!).Text;

        // The first report's opponent arrives after the second one's.
        Network.Delay = TimeSpan.FromSeconds(4);
        Answer(0);
        Press(Key.Escape);
        Network.Delay = TimeSpan.Zero;
        Answer(1);
        Choose(0, 1, 2, 3);
        Tap(Deck + "/advancedSpecialContainer/specialCheckBox");
        Tap(Deck + "/advancedSpecialContainer/advancedCheckBox");
        Keep("answer", after: 4);
        Tap(Deck + "/answerButton");
        Assert.Equal(name, Text(Prepare + "/theirs/nameText"));
        FightAndSkip();
        Press(Key.Escape);

        Keep("power-up", after: 1.2);
        Assert.Empty(PvP.SpecialDeck.Fellows);
        Assert.Equal(Strongest(4), All<FellowPreview>().Select(card => card.Id));
        Assert.Equal(invitations - 1, Player.Count("advanced_pvp_fight_resource"));
        Assert.EndsWith($"+{PvP.FellowPowerBuffs[0].StaticPowerBuff}", Text("PvPPowerUpWindow/formulaText"));
    }

    [Fact]
    public void Two_ready_crews_fight_in_one_batch_and_one_that_can_not_be_cheered_keeps_its_mark()
    {
        EnterArena();
        OpenReadyCrews();
        Tap("PvPBuildQuickDecksWindow/pvpButton");
        Assert.IsType<InfoWindow>(TopWindow);
        Press(Key.Escape);
        foreach (var deckId in new[] { 0, 2 })
        {
            Tap(All<AddFellowButton>()[deckId * PvPUtils.DeckSize]);
            Choose(0, 0, 0, 0);
            Tap(Deck + "/startButton");
        }
        Tap(All<UICheckBox>()[0]);
        Keep("ready-crews");
        Change(profile => profile.Statistic.FellowPower = 1_000_000_000_000_000);
        var fights = PvP.TotalFightsCount;
        Network.Delay = TimeSpan.FromSeconds(0.5);

        Tap("PvPBuildQuickDecksWindow/pvpButton");
        Until(() => TopWindow is PvPReportWindow, 10);

        Keep("report");
        Assert.Equal([(0, 3), (2, 3)], ((PvPReportWindow)TopWindow!).Data.Report.Select(row => (row.DeckId, row.PvPTimes)));
        Assert.Equal((fights + 2, true), (PvP.TotalFightsCount, PvP.QuickDecks[0].IsMotivateX20));
        Press(Key.Escape);
        Assert.IsType<PvPWindow>(TopWindow);
    }

    [Fact]
    public void A_batch_ends_with_its_report_when_no_further_opponent_comes()
    {
        EnterArena();
        SetDeck(0, Strongest(2));
        SetDeck(1, Strongest(2, skip: 2));
        OpenReadyCrews();
        Network.Refuse(PvPPaths.Opponent);
        ExpectError(PvPPaths.Opponent, "Failed to load opponent");

        Tap("PvPBuildQuickDecksWindow/pvpButton");

        Until(() => TopWindow is PvPReportWindow && !IsShown<LoadingWindow>(), 10);
        Assert.Single(All<PvPReportWindowElement>());
    }

    [Fact]
    public void A_ready_crew_wakes_while_the_player_looks_at_it()
    {
        EnterArena();
        SetDeck(0, Strongest(2));
        Host.Run(() => Get<PvPRepositoriesCollection>().LoadOpponent(Guid.Empty));
        Assert.NotNull(Get<PvPRepositoriesCollection>().Fight(new() { DeckID = 0, Count = Player.Constants.pvp_fellow_limit_fight_times }));
        OpenReadyCrews();
        Assert.Equal(2, All<LockDisc>("PvPBuildQuickDecksWindow").Count);

        Sleep(TimeSpan.FromSeconds(Player.Constants.pvp_fellow_fight_delay));
        Wait(2);

        Assert.Empty(All<LockDisc>("PvPBuildQuickDecksWindow"));
    }

    [Fact]
    public void A_second_fight_waits_for_the_server_and_a_wait_ends_with_its_window()
    {
        EnterArena();
        SetDeck(PvPUtils.MainDeckId, Strongest(6));
        FaceOpponent();
        Sync();
        Network.Delay = TimeSpan.FromSeconds(5);
        FightAndSkip();
        Press(Key.Escape);

        FaceOpponent();
        Assert.Equal((1, true), (OpponentRequests, TopWindow is PvPBuildDeckWindow));
        Network.Delay = TimeSpan.Zero;
        Press(Key.Escape);
        Wait(6);
        Assert.Equal((2, true), (OpponentRequests, TopWindow is PvPWindow));

        FaceOpponent();
        FightAndSkip();
    }

    [Fact]
    public void After_a_restart_the_opponent_who_was_seen_is_waited_for()
    {
        EnterArena();
        SetDeck(PvPUtils.MainDeckId, Strongest(3));
        FaceOpponent();
        var name = Text(Prepare + "/theirs/nameText");
        Sync();
        Restart();
        Network.Delay = TimeSpan.FromSeconds(2);

        Show<PvPWindow>();
        Tap("PvPWindow/pvpButton");

        Assert.Equal(name, Text(Prepare + "/theirs/nameText"));
        Network.Delay = TimeSpan.Zero;
    }

    [Fact]
    public void Without_an_opponent_the_player_is_told_once_and_can_leave()
    {
        Start();
        Network.Refuse(PvPPaths.Opponent);
        ExpectError(PvPPaths.Opponent, "Failed to load opponent", "PreloadOpponent: ");
        Show<PvPWindow>();
        Until(() => TopWindow is InfoWindow, 5);

        Press(Key.Escape);
        Wait(1);
        Tap("PvPWindow/quickPvPCheckBox");

        Assert.False(Find<UICheckBox>("PvPWindow/quickPvPCheckBox").State);
        Assert.Equal((1, true), (OpponentRequests, TopWindow is PvPWindow));
    }

    [Fact]
    public void A_fight_that_is_refused_shows_no_result()
    {
        EnterArena();
        SetDeck(PvPUtils.MainDeckId, Strongest(3));
        ExpectError("Tried to fight more fellows than allowed");

        Show(new PvPFightWindow.ShowData(99, "", Guid.Empty, Get<PvPRepositoriesCollection>().GetCachedOpponent(Guid.Empty)!));
        Wait(1);

        Assert.IsType<PvPWindow>(TopWindow);
    }

    [Fact]
    public void The_stall_is_emptied_and_then_enlarged_which_fills_it()
    {
        EnterArena();
        var (gold, level) = (PvPUtils.GetGoldCountToClaim(Profile, Player.Rules, Player.Now), PvP.CounterLevel);
        Give("pvp_counter_upgrade_resource", PvPUtils.GetUpgradeCounterPrice(Profile, Player.Table<MathFunctions>()));

        Tap("PvPWindow/counterButton");
        Assert.Equal([$"resource,gold,{gold}"], this.CloseRewards());
        Assert.False(Sees("PvPWindow/counterButton/goldToClaimBadge"));
        Tap("PvPWindow/counterButton");
        Keep("stall");
        Tap("PvPUpgradeCounterWindow/upgradeButton");

        Assert.Equal(level + 1, PvP.CounterLevel);
        Find("PvPWindow/counterButton/goldToClaimBadge");
    }

    [Fact]
    public void Another_player_comes_by_and_is_answered_and_both_see_it()
    {
        EnterArena(profile => profile.Profile.PlayerName = "Wren");
        var visitor = new ScriptedPlayer(Server, Guid.NewGuid().ToString(), Profile.ServerName).Load();
        visitor.Profile.Profile.PlayerName = "<b>Ada";
        (visitor.Profile.Fellows, visitor.Profile.Statistic) = (RulesJson.Copy(Profile.Fellows), RulesJson.Copy(Profile.Statistic));
        Server.Profiles.Store(visitor.Profile);
        Assert.Equal("Wren", visitor.Post<LoadPvPPlayerResponseDTO>(PvPPaths.Opponent, new LoadPvPPlayerRequestDTO(Guid.Empty)).OpponentName);
        visitor.Run(new PvPChangeDeckCommand { DeckId = -1, Fellows = Strongest(6) }).Run(new PvPFightCommand { DeckID = -1, Count = 1 });
        var (mine, theirs) = Influences();
        Give("pvp_fight_resource", 1);
        SetDeck(PvPUtils.SpecialDeckId, Strongest(6));

        Tap("PvPWindow/prestigeButton");
        Assert.Equal("<b>Ada", Text("PvPPrestigeWindow/lastFightName"));
        Tap("PvPPrestigeWindow/reFightButton");
        Tap(Deck + "/answerButton");
        var result = FightAndSkip();
        for (var i = 0; i < 3; i++) Press(Key.Escape);
        Tap("PvPWindow/reportsButton");

        Keep("visitors");
        Assert.Equal(["Wren", "<b>Ada"], All<PvPPrestigeWindowElement>().Take(2).Select(row => ((Label)row.Find("initiatorNameText")!).Text));
        Assert.Equal(["Wren", "<b>Ada"], visitor.Get<List<PvPHistoryDataDTO>>(PvPPaths.History).Take(2).Select(report => report.InitiatorName));
        Assert.True(result.MyInfluence > 0 && theirs > 0);
        Assert.Equal((mine + result.MyInfluence, Math.Max(0, theirs + result.OpponentInfluence)), Influences());

        (int, int) Influences() => (
            (int)Host.Run(() => Get<GameRequestSender>().Get<RankingDTO>(PvPPaths.Top, default)).data!.MyData.RankingValue,
            (int)visitor.Get<RankingDTO>(PvPPaths.Top).MyData.RankingValue);
    }

    [Fact]
    public void A_lost_talk_shows_the_ways_to_grow_or_why_they_are_locked()
    {
        Start();
        Show(new PvPWinWindow.ShowData(0, [new("resource", "pvp_shop_resource", 0), new("resource", "pvp_counter_upgrade_resource", 0)], 0, 0, 1));
        Keep("no-agreement", after: 1);
        Press(Key.Escape);
        Show(new LosePvPWindow.ShowData("They would not agree this time"));
        Keep("hints");

        Tap("LosePvPWindow/itemsButton");

        Assert.IsType<InfoWindow>(TopWindow);
    }

    [Fact]
    public void The_monkey_finds_nothing_in_the_arena()
    {
        EnterArena();
        SetDeck(PvPUtils.MainDeckId, Strongest(6));
        FaceOpponent();

        new Monkey(this, seed: 3).Play(60);
    }
}
