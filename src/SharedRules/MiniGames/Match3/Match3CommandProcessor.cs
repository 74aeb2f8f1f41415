/*
 * Runs the match-3 commands against the player's profile: start, move, choice of multiplicator and
 * first task. A move needs a started board and a task whose row is in the sheet, so Match3Start
 * and SetTaskMatch3 come before it, in either order. Match3.MakeMove changes board, score and task
 * progress; the handler then charges the stamina, pays out, reports to the leaderboards and
 * replaces a finished task. Random draws use the profile's seed, which is advanced after each use
 * so that the next draw differs.
 */
namespace Velmorin.SharedRules;

public sealed class Match3CommandProcessor(RulesHost rules) : MiniGameCommandProcessor(rules, GameEventConfigData.GameType.match3, "Match3")
{
    protected override void RegisterCommands()
    {
        Register<Match3StartGameCommand>(Match3Start);
        Register<Match3MakeMoveCommand>(Match3MakeMove);
        Register<Match3SetMultiplicatorCommand>(Match3SetMultiplicator);
        Register<SetTaskMatch3Command>(SetTaskMatch3);
    }

    /// <summary>The row of the current task; null while there is no task, or when the sheet has lost it.</summary>
    public static Match3TasksConfigData? FindTaskRow(VelmorinGameProfile profile, RulesHost rules) =>
        profile.GameEventsData.Match3.FindTask() is { } task
            ? rules.Config<GameMatch3TasksConfigProvider>(profile).tasks.GetValueOrDefault(task.Id)
            : null;

    /// <summary>Tasks outlive the game.</summary>
    void Match3Start(VelmorinGameProfile profile, Match3StartGameCommand cmd)
    {
        if (!HasEvent(profile, out _)) return;
        // This renews only the grid and the seed, so score, best score and multiplicator are reset
        // separately below.
        Match3.Match3Generate(profile);
        var game = profile.GameEventsData.Match3;
        (game.Score, game.MaxScore, game.Multiplicator, game.ActivityGuid) = (0, 0, Match3.MultX1, cmd.ActivityGuid);
    }

    void Match3MakeMove(VelmorinGameProfile profile, Match3MakeMoveCommand cmd)
    {
        var game = profile.GameEventsData.Match3;
        var taskRow = FindTaskRow(profile, Rules);
        if (!HasEvent(profile, out var row) || !Owns(profile, row.stamina_id, game.Multiplicator) || !Need(game.Grid is not null, "is not started") ||
            !Need(taskRow is not null, $"has no task for multiplicator {game.Multiplicator}"))
        {
            return;
        }
        var reward = taskRow!.GetReward(game.Multiplicator);
        // MakeMove overwrites both values, and the gain and the reports need them as they were
        // before.
        var (score, best) = (game.Score, game.MaxScore);
        // A refused swap ends here, before it costs stamina or a step of the task.
        if (!Match3.MakeMove(new(cmd.X1, cmd.Y1), new(cmd.X2, cmd.Y2), profile, Rules.Config<Constants>(profile))) return;
        var task = game.FindTask()!;
        task.Step++;
        // The multiplicator is also the price: a move at 8 costs 8 stamina, the amount that Owns
        // checked above.
        profile.SpendResource(row.stamina_id, game.Multiplicator, Rules, cmd);
        profile.AddResource(row.resource_id, game.Score - score, Rules, cmd);
        ReportGain(profile, row, score, game.Score, cmd);
        ReportBest(profile, row, best, game.MaxScore, cmd);

        var isComplete = taskRow.IsComplete(task);
        if (isComplete) profile.AddResource(row.resource_id, reward, Rules, cmd);
        // With 10 steps allowed, the tenth move ends the task whether or not its goals are met;
        // only completion pays the reward.
        if (isComplete || task.Step >= taskRow.steps) game.SetTask(TakeTaskAfter(profile, task.Id));
    }

    void Match3SetMultiplicator(VelmorinGameProfile profile, Match3SetMultiplicatorCommand cmd)
    {
        var constants = Rules.Config<Constants>(profile);
        // Unlocking goes by the running game's score, which a new start sets to 0, so 8 and 16
        // must be earned again in each game.
        if (Need(Match3.GetUnlockScore(cmd.Multiplicator, constants) is not null, "Multiplicator must be 8 or 16 or 1") &&
            Need(Match3.IsUnlocked(profile, cmd.Multiplicator, constants), $"Multiplicator {cmd.Multiplicator} not unlocked"))
        {
            profile.GameEventsData.Match3.Multiplicator = cmd.Multiplicator;
        }
    }

    /// <summary>Also replaces a task that has left the sheet: no move could be made on it.</summary>
    void SetTaskMatch3(VelmorinGameProfile profile, SetTaskMatch3Command cmd)
    {
        if (FindTaskRow(profile, Rules) is null) profile.GameEventsData.Match3.SetTask(DrawTask(profile));
    }

    /// <summary>Tasks follow the sheet; after its last, chance says where they go on.</summary>
    Match3TasksConfigData TakeTaskAfter(VelmorinGameProfile profile, int id)
    {
        // A gap in the ids counts as the end too: after 7, a sheet without 8 leads to a random
        // row.
        if (Rules.Config<GameMatch3TasksConfigProvider>(profile).tasks.TryGetValue(id + 1, out var next)) return next;
        next = DrawTask(profile);
        LogUtil.Log(this, $"id: {id + 1} not found new random task id: {next.Id}");
        return next;
    }

    Match3TasksConfigData DrawTask(VelmorinGameProfile profile)
    {
        var rows = Rules.Config<GameMatch3TasksConfigProvider>(profile).tasks;
        // Draws by position rather than by id, so gaps do no harm, but the sheet must have at
        // least one row.
        var row = rows.GetAt(new DeterministicRandom(profile.RandomSeed).Next(0, rows.Count)).Value;
        profile.AdvanceSeed();
        return row;
    }
}
