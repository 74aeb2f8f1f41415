/*
 * Turns the merge puzzle's commands into calls on TileMerge and settles what they cost and earn.
 * TileMerge changes the board and score, while the handlers here check the conditions, spend
 * stamina or boosters and report ratings. Merged and cleared tiles pay out through a callback to
 * AddEventResource while TileMerge is still working, before the cost is taken.
 */
namespace Velmorin.SharedRules;

public sealed class TileMergeCommandProcessor(RulesHost rules) : MiniGameCommandProcessor(rules, GameEventConfigData.GameType.tilemerge, "TileMerge")
{
    const string RearrangeBooster = ResourcesUtils.GameEventResourceTileMergeRearrange, ClearBooster = ResourcesUtils.GameEventResourceTileMergeClear;

    protected override void RegisterCommands()
    {
        Register<TileMergeMakeMoveCommand>(TileMergeMakeMove);
        Register<TileMergeStartCommand>(TileMergeStart);
        Register<TileMergeRearrangeCommand>(TileMergeRearrange);
        Register<TileMergeClearCommand>(TileMergeClear);
        Register<TileMergeSetMultiplicatorCommand>(TileMergeSetMultiplicator);
    }

    void TileMergeStart(VelmorinGameProfile profile, TileMergeStartCommand cmd)
    {
        TileMerge.Initialize(profile, Rules.Config<Constants>(profile));
        profile.GameEventsData.TileMerge.ActivityGuid = cmd.ActivityGuid;
    }

    void TileMergeMakeMove(VelmorinGameProfile profile, TileMergeMakeMoveCommand cmd)
    {
        var game = profile.GameEventsData.TileMerge;
        // The event row comes first because it names the stamina to check; one move costs as much
        // of it as the multiplicator.
        if (!HasEvent(profile, out var row) || !Owns(profile, row.stamina_id, game.Multiplicator) || !IsStarted(game)) return;
        // Copied before Move, which changes this same object. If the score goes from 40 to 52
        // while MaxScore stays at 60, a gain of 12 is reported and no new best.
        var (score, best) = (game.Score, game.MaxScore);
        // A move that shifts nothing ends here, so it costs no stamina.
        if (!TileMerge.Move(profile, Rules.Config<Constants>(profile), cmd.Direction, level => AddEventResource(profile, level, row, cmd))) return;
        profile.SpendResource(row.stamina_id, game.Multiplicator, Rules, cmd);
        ReportGain(profile, row, score, game.Score, cmd);
        ReportBest(profile, row, best, game.MaxScore, cmd);
    }

    void TileMergeSetMultiplicator(VelmorinGameProfile profile, TileMergeSetMultiplicatorCommand cmd)
    {
        var constants = Rules.Config<Constants>(profile);
        // The first check gives an unknown multiplicator its own message; the second asks whether
        // the best score ever reaches the unlock score.
        if (Need(TileMerge.GetUnlockScore(cmd.Multiplicator, constants) is not null, "Multiplicator must be 4 or 8 or 1") &&
            Need(TileMerge.IsUnlocked(profile, cmd.Multiplicator, constants), $"Multiplicator {cmd.Multiplicator} not unlocked"))
        {
            profile.GameEventsData.TileMerge.Multiplicator = cmd.Multiplicator;
        }
    }

    void TileMergeRearrange(VelmorinGameProfile profile, TileMergeRearrangeCommand cmd)
    {
        if (!CanUse(profile, RearrangeBooster, nameof(TileMergeRearrange))) return;
        TileMerge.Rearrange(profile);
        profile.SpendResource(RearrangeBooster, 1, Rules, cmd);
    }

    void TileMergeClear(VelmorinGameProfile profile, TileMergeClearCommand cmd)
    {
        // The event row is needed here, unlike in TileMergeRearrange, because cleared tiles pay
        // out its resource.
        if (!HasEvent(profile, out var row) || !CanUse(profile, ClearBooster, nameof(TileMergeClear))) return;
        TileMerge.Clear(profile, Rules.Config<Constants>(profile), level => AddEventResource(profile, level, row, cmd));
        profile.SpendResource(ClearBooster, 1, Rules, cmd);
    }

    void AddEventResource(VelmorinGameProfile profile, int level, GameEventConfigData row, CommandDataBase cmd) =>
        profile.AddResource(row.resource_id, TileMerge.GetValueOrLast(Rules.Config<Constants>(profile).game_tile_merge_cells_resource, level), Rules, cmd);

    /// <summary>
    /// Takes the handler's name as an argument, since the caller name filled in for Need would
    /// otherwise be CanUse.
    /// </summary>
    bool CanUse(VelmorinGameProfile profile, string booster, string handler) =>
        Need(profile.GetResourceCount(booster, Rules) > 0, $"not enough {booster}", handler) && IsStarted(profile.GameEventsData.TileMerge);

    bool IsStarted(TileMergeServerData game) => Need(game.Grid is not null, "is not started");
}
