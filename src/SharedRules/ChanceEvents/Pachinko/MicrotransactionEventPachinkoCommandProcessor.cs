/*
 * Handles the pachinko commands: a start creates the run's record, a claim adds gold rolls, a roll
 * takes the price and gives rewards, and a refresh deals another board. Each handler makes its
 * checks first and returns without a change if one fails. The start has to come first, since the
 * others need a record of the same run. The record holds counters, not the board or the balls;
 * Roll derives those from it, so the counters may move only after the paths are rolled.
 */
using BallPath = System.Collections.Generic.List<Velmorin.SharedRules.MicrotransactionEventPachinkoFieldTile>;

namespace Velmorin.SharedRules;

/// <summary>Balls for tickets or for gold, which collect the rewards on their way down the board.</summary>
public sealed partial class MicrotransactionEventPachinkoCommandProcessor(RulesHost rules) : FeatureCommandProcessor(rules)
{
    /// <summary>
    /// Has to match the sheet's text for the type, by which FindEvent looks up the rows; it throws
    /// if there are none.
    /// </summary>
    const string EventType = nameof(MicrotransactionEventConfigData.MicrotransactionEventType.pachinko);
    const string EventName = "Pachinko event", GoldRolls = "gold rolls";

    protected override void RegisterCommands()
    {
        Register<MicrotransactionEventPachinkoStartCommand>(MicrotransactionEventPachinkoStart);
        Register<MicrotransactionEventPachinkoClaimFreeGoldRollsCommand>(MicrotransactionEventPachinkoClaimFreeGoldRolls);
        Register<MicrotransactionEventPachinkoRollCommand>(MicrotransactionEventPachinkoRoll);
        Register<MicrotransactionEventPachinkoRefreshCommand>(MicrotransactionEventPachinkoRefresh);
    }

    /// <summary>
    /// The claim command applies this same rule through ChanceEventChecks.CanClaim.
    /// </summary>
    public static bool CanClaimFreeGoldRolls(DateTime currentTime, DateTime eventStartTime, DateTime lastClaimTime) =>
        RollRewardSet.CanClaimGoldRolls(currentTime, eventStartTime, lastClaimTime);

    /// <summary>Moves the counters and the guarantees on by the balls of one command.</summary>
    internal static void Record(MicrotransactionEventPachinkoServerData record, bool goldRoll, List<BallPath> paths)
    {
        // Gold balls use up the allowance and leave the guarantees alone, just as Roll never
        // grants them one.
        if (goldRoll)
        {
            record.RollCountGold += paths.Count;
            record.GoldRollsLeft -= paths.Count;
            return;
        }
        record.RollCount += paths.Count;
        // Repeats on the record what Roll counted on its copy, so the next command goes on from
        // there.
        foreach (var final in paths.Select(path => GetRewards(path).Last()))
        {
            GuaranteedRewardData.Count(record.PityRollProgress, final, final.Count);
        }
    }

    /// <summary>The start brings the first day's gold rolls.</summary>
    void MicrotransactionEventPachinkoStart(VelmorinGameProfile profile, MicrotransactionEventPachinkoStartCommand cmd)
    {
        var checks = new ChanceEventChecks(this, Rules, profile, cmd.ActivityGuid);
        // IsNew goes first because it finds the activity that HasRewardSet needs.
        if (!checks.IsNew(profile.MicrotransactionEventData.Pachinko) || !checks.HasRewardSet(EventType, Sheet(profile), out var set)) return;
        // A whole new record, so counters, guarantees and refreshes of an earlier run don't carry
        // over. The start also counts as a claim, from which the next one is timed.
        profile.MicrotransactionEventData.Pachinko = new()
        {
            ActivityGuid = cmd.ActivityGuid,
            GoldRollsLeft = set.DailyGoldRolls,
            LastFreeGoldRollsClaimTimestamp = cmd.ClientUtcDateTime,
        };
    }

    void MicrotransactionEventPachinkoClaimFreeGoldRolls(VelmorinGameProfile profile, MicrotransactionEventPachinkoClaimFreeGoldRollsCommand cmd)
    {
        var checks = new ChanceEventChecks(this, Rules, profile, cmd.ActivityGuid);
        var record = profile.MicrotransactionEventData.Pachinko;
        if (!checks.IsStarted(record, EventName) || !checks.HasRewardSet(EventType, Sheet(profile), out var set) ||
            !checks.CanClaim(record.LastFreeGoldRollsClaimTimestamp, GoldRolls))
        {
            return;
        }
        record.LastFreeGoldRollsClaimTimestamp = cmd.ClientUtcDateTime;
        // Added to what is left, so unused rolls are kept: 3 left and 10 a day make 13.
        record.GoldRollsLeft += set.DailyGoldRolls;
    }

    void MicrotransactionEventPachinkoRoll(VelmorinGameProfile profile, MicrotransactionEventPachinkoRollCommand cmd)
    {
        var checks = new ChanceEventChecks(this, Rules, profile, cmd.ActivityGuid);
        var record = profile.MicrotransactionEventData.Pachinko;
        if (!checks.IsStarted(record, "event") || !checks.HasRewardSet(EventType, Sheet(profile), out var set) ||
            !checks.CanRoll(set, cmd.GoldRoll, cmd.RollCount, record.GoldRollsLeft, GoldRolls, out var price))
        {
            return;
        }
        var paths = Roll(record, profile._id, set, cmd.StartPoint, cmd.GoldRoll, cmd.RollCount);
        // One ball without a path refuses the whole command while the profile is still unchanged:
        // with 9 paths for 10 balls, nothing is paid and nothing given.
        if (!checks.Need(paths.Count == cmd.RollCount, $"not every ball has a path, {paths.Count}/{cmd.RollCount}!")) return;
        // The list is made now because GetRewards runs lazily and throws on a tile without a
        // reward; that has to happen before the record moves and the price is spent.
        var rewards = paths.SelectMany(GetRewards).ToList();
        Record(record, cmd.GoldRoll, paths);
        profile.TrySpendResource(price.ResourceType, price.Price, Rules, cmd);
        Rules.RewardsApplier.ApplyRewards(profile, rewards, cmd);
    }

    /// <summary>The board is dealt anew.</summary>
    void MicrotransactionEventPachinkoRefresh(VelmorinGameProfile profile, MicrotransactionEventPachinkoRefreshCommand cmd)
    {
        var checks = new ChanceEventChecks(this, Rules, profile, cmd.ActivityGuid);
        var record = profile.MicrotransactionEventData.Pachinko;
        if (!checks.IsStarted(record, EventName) || !checks.Owns(ResourcesUtils.MtEventResourcePachinkoRefresh, 1)) return;
        // This alone deals the new board, as BuildField takes its seed from the count. Roll
        // counters, gold rolls and guarantees go on as before.
        record.RefreshCount++;
        profile.SpendResource(ResourcesUtils.MtEventResourcePachinkoRefresh, 1, Rules, cmd);
    }

    MicrotransactionEventPachinkoConfigProvider Sheet(VelmorinGameProfile profile) => Rules.Config<MicrotransactionEventPachinkoConfigProvider>(profile);
}
