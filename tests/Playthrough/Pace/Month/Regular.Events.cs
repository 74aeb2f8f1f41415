/*
 * Collects and plays what the calendar offers, in two passes. ClaimFromCalendar takes free offers,
 * login days, quests, passes and event rewards; PlayEvents spends tickets and stamina on the
 * active runs. Both get the events from Runs, which stays empty until the last event button is
 * unlocked. Whatever counts as paid goes through NoteClaim into the diary, where the month's test
 * looks it up by activity name.
 */
using static Velmorin.SharedRules.GameEventConfigData;
using static Velmorin.SharedRules.MicrotransactionEventConfigData;

namespace Velmorin.Playthrough;

// What the calendar brings. The diary says "claimed NAME" when an event has paid: her place if it has a leaderboard, the last day of
// a calendar, quests and draws of a fair, and else its first reward.
partial class Regular
{
    /// <summary>The last of the events' buttons comes with this one.</summary>
    const string LastEventButton = "embassy_tasks";

    /// <summary>
    /// Block slide has no stamina to run out here, so this number ends a game that would otherwise
    /// go on for as long as it is running.
    /// </summary>
    const int MostSlides = 40;

    bool SeesEvents => game.Get<HomeMainButtonsHelper>().IsHomeMainButtonUnlocked(LastEventButton);

    /// <summary>
    /// A fresh list on each read, so that claims and games may change the running events while a
    /// loop goes over it. It also holds runs that are not active: their places are still to be
    /// claimed.
    /// </summary>
    IEnumerable<EventRun> Runs => SeesEvents ? game.Get<ServerActivities>().List.Running.Select(game.Get<GameUi>().RunOf).ToList() : [];

    /// <summary>Whatever is free, and whatever is earned.</summary>
    void ClaimFromCalendar()
    {
        var offers = game.Get<ActivitiesShopsModule>().Shops;
        foreach (var offer in offers.Where(offer => offer.ConfigData.IsFree && !offer.IsSoldOut)) Do(offer.Purchase((ulong)offer.MaxCount));
        foreach (var group in game.Get<BundlesActivitiesModule>().GetActiveBundleGroups())
        {
            foreach (var bundle in group.GetBundlesToShow.Where(bundle => bundle.ConfigData.IsFree)) Do(group.Purchase([bundle.Id]));
        }

        var calendars = game.Get<ActivitiesLoginBonusModule>().LoginBonuses;
        // The filter is lazy: each calendar is tested when its turn comes, after the claims before
        // it.
        foreach (var calendar in calendars.Where(days => LoginBonusCommandProcessor.CanClaimLoginBonusRewards(days, Player.Now)))
        {
            Do(new ClaimLoginBonusRewardsCommand { Id = calendar.ConfigData.id });
            // Asked after the claim, so that the visit which takes the last day also notes it.
            // Earlier days leave nothing in the diary.
            if (LoginBonusCommandProcessor.IsCompleted(calendar.ServerData, calendar.ConfigData)) NoteClaim(calendar.ConfigData.activity_name);
        }

        foreach (var name in Player.Table<ClientActivitiesConfigProvider>().activities.Values.Select(row => row.activity_name))
        {
            // Quests that are shown but not ready make no note, since ClaimQuests is true only
            // when something was paid.
            if (ClaimQuests(game.Get<ActivitiesQuestsModule>().GetQuests(name))) NoteClaim(name);
        }

        foreach (var pass in game.Get<MainPasses>().Running.Where(game.Get<MainPasses>().HasRewardToClaim))
        {
            Do(new ClaimBattlePassRewardsCommand { Id = pass.ConfigData.id });
            NoteClaim(pass.ConfigData.activity_name);
        }

        foreach (var run in Runs)
        {
            // The result of ClaimQuestsOf is dropped: quests alone don't count as a run's claim. A
            // run is noted here for a place, and in Draw for a fair.
            if (run.IsActive) ClaimQuestsOf(run);
            else ClaimPlaces(run);
        }
    }

    /// <summary>Coins of one claim may be enough for a chest.</summary>
    bool ClaimQuests(IEnumerable<QuestDataWrapper> quests, Func<ClaimQuestRewardCommand>? command = null)
    {
        // The query is lazy and runs again on each round, so quests unlocked by one claim are
        // found by the next. If the rounds claim 3, 1 and 0 quests, the loop stops at the third
        // and the answer is true; with 0 at once it is false.
        var (shown, hasClaimed) = (quests.Where(quest => Player.IsUnlocked(quest.ConfigData.showBinaryQuestUnlock)), false);
        while (Player.ClaimReady(shown, command?.Invoke()).Count > 0) hasClaimed = true;
        return hasClaimed;
    }

    void ClaimQuestsOf(EventRun run)
    {
        var (name, quests) = (run.Row.activity_name, game.Get<ActivitiesQuestsModule>());
        ClaimQuests(quests.GetQuests(name), () => new() { ActivityName = name, ActivityGuid = run.Guid });
        // Quests of the group are looked up without a name and claimed without the run's name and
        // guid. A group named like the event itself is skipped.
        if (run.Row.group != name) ClaimQuests(quests.GetQuests(null, run.Row.group));
    }

    void ClaimPlaces(EventRun run)
    {
        var rankings = game.Get<ServerActivitiesRankingRepositoriesCollection>();
        // Host.Run waits for the server's answer. A run can have several ratings, and those
        // already claimed are passed over.
        foreach (var rating in run.Ratings.Where(rating => !game.Host.Run(() => rankings.RewardsIsClaimed(run.Guid, rating.Id))))
        {
            // Only a list with at least one reward makes a note; an empty one means that there was
            // nothing for her place.
            if (game.Host.Run(() => rankings.Claim(run.Guid, rating.Id, default)) is [_, ..]) NoteClaim(run.Row.activity_name);
        }
    }

    /// <summary>
    /// The test looks for exactly "claimed " and the activity's name, so a change of this wording
    /// has to be made there too.
    /// </summary>
    void NoteClaim(string activity) => Diary.Note("claimed " + activity, Today);

    /// <summary>With the tickets and the stamina that she has.</summary>
    void PlayEvents()
    {
        foreach (var run in Runs.Where(run => run.IsActive))
        {
            var puzzles = Player.Table<GameEventConfigProvider>().events.Values;
            // Comes before the games, so that what the quests pay can be spent in the same visit.
            ClaimQuestsOf(run);
            // The first match decides: fair, then puzzle, then button. A run that is none of these
            // only has its quests claimed.
            if (Player.Table<MicrotransactionEventsConfigProvider>().FindEvent(run.Row) is { } fair) TryLuck(fair, run);
            else if (puzzles.FirstOrDefault(row => row.activity_name == run.Row.activity_name) is { } puzzle) Solve(puzzle, run);
            else if (run.Row.group == "1button") PressButton("1button_ticket");
        }
    }

    /// <summary>Its quests pay the tickets.</summary>
    void TryLuck(MicrotransactionEventConfigData fair, EventRun run)
    {
        var (records, guid, ticket) = (Profile.MicrotransactionEventData, run.Guid, ChanceEventDoors.TicketOf(fair.type));
        game.Get<ChanceEventDoors>().Register(run);
        switch (fair.type)
        {
            case MicrotransactionEventType.barrel:
                // Starts once per run. Without a record, or with one from an earlier run, the
                // guids differ and the start is sent; on later visits they are equal and the same
                // barrels go on. Slots and pachinko do likewise.
                if (records.Barrel?.ActivityGuid != guid) Do(new MicrotransactionEventBarrelStartCommand { ActivityGuid = guid });
                Draw(() => new MicrotransactionEventBarrelBreakCommand { BarrelId = WholeBarrel(), ActivityGuid = guid });
                break;
            case MicrotransactionEventType.slots:
                if (records.Slots?.ActivityGuid != guid) Do(new MicrotransactionEventSlotsStartCommand { ActivityGuid = guid });
                Draw(() => new MicrotransactionEventSlotsRollCommand { RollCount = 1, ActivityGuid = guid });
                break;
            case MicrotransactionEventType.pachinko:
                if (records.Pachinko?.ActivityGuid != guid) Do(new MicrotransactionEventPachinkoStartCommand { ActivityGuid = guid });
                Draw(() => new MicrotransactionEventPachinkoRollCommand { StartPoint = [new(4, 0)], RollCount = 1, ActivityGuid = guid });
                break;
            default:
                // The other types need no start: they draw from a gacha whose id comes from the
                // fair.
                Draw(() => new GachaCommand { Id = MicrotransactionEventRecruitConfigProvider.GetGachaId(fair), Count = 1 });
                break;
        }

        // Asked again before each break, because the command is built anew for each draw. If the
        // first barrel is broken and the next two are whole, it gives 1. It relies on a whole
        // barrel being there while tickets are left, as IndexOf gives -1 otherwise.
        int WholeBarrel() => records.Barrel!.Barrels.IndexOf(MicrotransactionEventBarrelServerData.Whole);

        void Draw(Func<CommandDataBase> once)
        {
            var name = run.Row.activity_name;
            // Has to be read before the loop, which uses up the tickets. Tickets without a claimed
            // quest of this event are spent all the same, but make no note.
            var hasEarnedTickets = Player.Count(ticket) > 0 && Profile.QuestsData.Quests.Exists(quest => quest.ActivityName == name && quest.IsClaimed);
            while (Player.Count(ticket) > 0) Do(once());
            if (hasEarnedTickets) NoteClaim(name);
        }
    }

    void PressButton(string supply)
    {
        // The supply's name is both the resource that is counted and the id of the gacha.
        while (Player.Count(supply) > 0)
        {
            Do(new GachaCommand { Id = supply, Count = 1 });
            Do(new GachaApplyGuaranteedRewardCommand { Id = supply });
        }
    }

    /// <summary>One game, with the first move that she sees.</summary>
    void Solve(GameEventConfigData puzzle, EventRun run)
    {
        var games = Profile.GameEventsData;
        switch (puzzle.gameType)
        {
            case GameType.tilemerge:
                Do(new TileMergeStartCommand { ActivityGuid = run.Guid });
                while (HasStamina() && !games.TileMerge.IsGameOver) Do(UsualMoves.InTileMerge(Profile, Constants));
                break;
            case GameType.match3:
                Do(new Match3StartGameCommand { ActivityGuid = run.Guid });
                // Execute tells whether the command went through; here the answer is not looked
                // at, and the game goes on either way.
                Player.Execute(new SetTaskMatch3Command());
                // The moves are worked out from the grid as the last move left it. The first one
                // is taken, and the game ends when there is none or the stamina is gone.
                while (HasStamina() && Match3.GetPossibleMoves(games.Match3.Grid!).ToList() is [var (from, to), ..])
                {
                    Do(new Match3MakeMoveCommand { X1 = from.X, Y1 = from.Y, X2 = to.X, Y2 = to.Y });
                }
                break;
            default:
                Do(new BlockSlideStartGameCommand { ActivityGuid = run.Guid });
                for (var slides = 0; slides < MostSlides && games.BlockSlide.IsRunning(); slides++) Do(Slide(games.BlockSlide.Grid!));
                break;
        }

        bool HasStamina() => Player.Count(puzzle.stamina_id) > 0;
    }

    /// <summary>The slide after which, all having fallen, a row is fullest.</summary>
    BlockSlideMoveBlockCommand Slide(int[][] grid) => GameBlockSlide.GetBlocksFromGrid(grid)
        .SelectMany(block => Places(GameBlockSlide.QueryRange(grid, block)).Where(x => x != block.X)
            .Select(x => new BlockSlideMoveBlockCommand { BlockId = block.Id, Direction = x - block.X }))
        .MaxBy(slide =>
        {
            // Each slide is tried on a copy, so the real game only sees the chosen one. The rows
            // are taken before the move and read after it, which relies on the move and the
            // gravity changing that grid in place.
            var copy = GameEventsServerData.CopyForPreview(Profile);
            var rows = copy.GameEventsData.BlockSlide.Grid!;
            GameBlockSlide.MoveBlock(copy, slide.BlockId, slide.Direction);
            while (GameBlockSlide.ApplyGravityStep(rows))
            {
            }
            // Rows of 1 1 0 2 and 0 3 0 0 hold three and one filled cells, so this slide scores 3.
            // Of equal slides the first wins. At least one block must be able to move, or there is
            // no slide to return.
            return rows.Max(row => row.Count(cell => cell != 0));
        })!;

    /// <summary>
    /// Both ends count: (2, 5) gives 2, 3, 4 and 5. For a block at 3 the caller drops 3 itself, and
    /// going to 2 becomes direction -1.
    /// </summary>
    static IEnumerable<int> Places((int Lowest, int Highest) range) => Enumerable.Range(range.Lowest, range.Highest - range.Lowest + 1);
}
