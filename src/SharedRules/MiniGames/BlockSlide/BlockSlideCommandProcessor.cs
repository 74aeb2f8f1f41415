/*
 * Carries out the commands of the block-sliding game: starting it, sliding a block and using one
 * of three shells. Each handler checks the command first and returns without spending anything
 * when it is refused. Slides and shells then change the board through GameBlockSlide, and
 * BlockSlideTurn lets blocks fall, scores full rows and brings in lines. What the turn added is
 * reported from totals read before and after it.
 */
using System.Runtime.CompilerServices;

namespace Velmorin.SharedRules;

public sealed class BlockSlideCommandProcessor(RulesHost rules) : MiniGameCommandProcessor(rules, GameEventConfigData.GameType.blockslide, "BlockSlide")
{
    /// <summary>Stamina for one game, however long it lasts.</summary>
    public const ulong GameCost = 1;

    protected override void RegisterCommands()
    {
        Register<BlockSlideStartGameCommand>(BlockSlideStart);
        Register<BlockSlideMoveBlockCommand>(BlockSlideMoveBlock);
        Register<BlockSlideUseLittleShellCommand>(BlockSlideUseLittleShell);
        Register<BlockSlideUseLargeShellCommand>(BlockSlideUseLargeShell);
        Register<BlockSlideUseDeluxeShellCommand>(BlockSlideUseDeluxeShell);
    }

    /// <summary>A game that runs is given up. The totals belong to one run of the event.</summary>
    void BlockSlideStart(VelmorinGameProfile profile, BlockSlideStartGameCommand cmd)
    {
        // The checks run from left to right and stop at the first that fails, so the stamina below
        // is spent only when all have passed.
        if (!HasEvent(profile, out var row) || !Owns(profile, row.stamina_id, GameCost) ||
            !Need(!IsOfAnotherEvent(profile, cmd.ActivityGuid), $"{cmd.ActivityGuid} is a run of another event"))
        {
            return;
        }
        profile.SpendResource(row.stamina_id, GameCost, Rules, cmd);
        var game = profile.GameEventsData.BlockSlide;
        // MaxScore sums the points of all games in a run and MaxScoreTasks keeps its best single
        // game. Another game in the same run must therefore leave both alone; only a new
        // ActivityGuid sets them to 0.
        if (game.ActivityGuid != cmd.ActivityGuid) (game.MaxScoreTasks, game.MaxScore, game.ActivityGuid) = (0, 0, cmd.ActivityGuid);
        GameBlockSlide.StartNewGame(profile, Rules);
    }

    /// <summary>In a run that outlasts the event's, its totals would pay in every later one.</summary>
    bool IsOfAnotherEvent(VelmorinGameProfile profile, Guid guid) =>
        profile.ActivitiesData.GetActiveActivityByGuid(guid, out _) &&
        !Rules.Config<GameEventConfigProvider>(profile).events.Values.Any(row => row.gameType == GameEventConfigData.GameType.blockslide &&
            ActivityUtils.FindRun(profile, Rules, row.activity_name, row.activity_group)?.Guid == guid);

    void BlockSlideMoveBlock(VelmorinGameProfile profile, BlockSlideMoveBlockCommand cmd)
    {
        // MoveBlock comes last because it changes the board: without an event nothing may move.
        if (!HasEvent(profile, out var row) || !GameBlockSlide.MoveBlock(profile, cmd.BlockId, cmd.Direction)) return;
        var game = profile.GameEventsData.BlockSlide;
        // Read before the turn, which raises both. A row worth 10 takes a score of 20 to 30 and a
        // total of 50 to 60, and the reports need both ends.
        var (score, total) = (game.Score, game.MaxScore);
        new BlockSlideTurn(profile, Rules, cmd).CommitTurn();
        ReportGain(profile, row, score, game.Score, cmd);
        ReportBest(profile, row, total, game.MaxScore, cmd);
    }

    /// <summary>
    /// The board call is passed as a function, so that it runs only after the checks in UseShell.
    /// </summary>
    void BlockSlideUseLittleShell(VelmorinGameProfile profile, BlockSlideUseLittleShellCommand cmd) =>
        UseShell(profile, cmd, cmd.ResourceId, ResourcesUtils.BlockSlideLittleShell, () => GameBlockSlide.UseLittleShell(profile, cmd.BLockId));

    void BlockSlideUseLargeShell(VelmorinGameProfile profile, BlockSlideUseLargeShellCommand cmd) =>
        UseShell(profile, cmd, cmd.ResourceId, ResourcesUtils.BlockSlideLargeShell, () => GameBlockSlide.UseLargeShell(profile));

    void BlockSlideUseDeluxeShell(VelmorinGameProfile profile, BlockSlideUseDeluxeShellCommand cmd) =>
        UseShell(profile, cmd, cmd.ResourceId, ResourcesUtils.BlockSlideDeluxeShell, () => GameBlockSlide.UseDeluxeShell(profile, cmd.BlockId));

    /// <summary>Its points reach the leaderboard of best scores with the next slide that scores.</summary>
    void UseShell(VelmorinGameProfile profile, CommandDataBase cmd, string paidWith, string shell, Func<bool> use, [CallerMemberName] string handler = "")
    {
        // The resource named by the command must be the one this shell costs. The handler name,
        // filled in by the compiler from the calling method, makes the checks speak of that
        // command and not of UseShell. As use changes the board, it must stay the last condition.
        if (!Need(paidWith == shell, $"This shell is paid with {shell}, not with {paidWith}", handler) || !Owns(profile, shell, 1, handler) ||
            !HasEvent(profile, out var row, handler) || !use())
        {
            return;
        }
        var game = profile.GameEventsData.BlockSlide;
        var total = game.MaxScore;
        // Unlike a slide, this leaves the predicted line waiting and deals no new one.
        new BlockSlideTurn(profile, Rules, cmd).CommitTurnNotMove();
        // Score and MaxScore grow by the same points in a turn, so the difference of the totals is
        // the gain of this shell.
        ReportGain(profile, row, total, game.MaxScore, cmd);
        // Paid only once the shell has worked; Owns has already made sure that there is one to
        // spend.
        profile.SpendResource(shell, 1, Rules, cmd);
    }
}
