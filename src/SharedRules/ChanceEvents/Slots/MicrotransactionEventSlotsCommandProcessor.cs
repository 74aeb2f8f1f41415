namespace Velmorin.SharedRules;

/// <summary>A slot machine of five reels, spun for tickets or for gold.</summary>
public sealed partial class MicrotransactionEventSlotsCommandProcessor(RulesHost rules) : FeatureCommandProcessor(rules)
{
    const string EventType = nameof(MicrotransactionEventConfigData.MicrotransactionEventType.slots);
    const string EventName = "slots event", GoldSpins = "gold spins";

    protected override void RegisterCommands()
    {
        Register<MicrotransactionEventSlotsStartCommand>(MicrotransactionEventSlotsStart);
        Register<MicrotransactionEventSlotsClaimFreeGoldSpinsCommand>(MicrotransactionEventSlotsClaimFreeGoldSpins);
        Register<MicrotransactionEventSlotsRollCommand>(MicrotransactionEventSlotsRoll);
    }

    public static bool CanClaimFreeGoldSpins(DateTime currentTime, DateTime eventStartTime, DateTime lastClaimTime) =>
        RollRewardSet.CanClaimGoldRolls(currentTime, eventStartTime, lastClaimTime);

    /// <summary>The spins that a roll command with this count makes: twice as many in fever. The event must be started.</summary>
    public static List<SlotsSpin> PreviewRoll(VelmorinGameProfile profile, MicrotransactionEventSlotsConfigData set, bool goldRoll, int rollCount)
    {
        var record = profile.MicrotransactionEventData.Slots!;
        return RollRewards(record, profile._id, set, goldRoll, record.IsAllFever ? 2 * rollCount : rollCount);
    }

    /// <summary>Moves the counters, the lamps and the guarantees on by the spins of one command.</summary>
    internal static void Record(MicrotransactionEventSlotsServerData record, MicrotransactionEventSlotsConfigData set, bool goldRoll, List<SlotsSpin> spins)
    {
        var wasAllFever = record.IsAllFever;
        if (goldRoll)
        {
            record.RollCountGold += spins.Count;
            record.GoldSpinsLeft -= spins.Count;
        }
        else
        {
            record.RollCount += spins.Count;
            foreach (var spin in spins) spin.CountTowards(set.GuaranteedJackpots, record.GuaranteedJackpotProgress);
        }
        foreach (var spin in spins) spin.LightLamps(record.FeverState);
        if (wasAllFever) Array.Clear(record.FeverState);
    }

    /// <summary>The start brings the first day's gold spins.</summary>
    void MicrotransactionEventSlotsStart(VelmorinGameProfile profile, MicrotransactionEventSlotsStartCommand cmd)
    {
        var checks = new ChanceEventChecks(this, Rules, profile, cmd.ActivityGuid);
        if (!checks.IsNew(profile.MicrotransactionEventData.Slots) || !checks.HasRewardSet(EventType, Sheet(profile), out var set)) return;
        profile.MicrotransactionEventData.Slots = new()
        {
            ActivityGuid = cmd.ActivityGuid,
            GoldSpinsLeft = set.DailyGoldSpins,
            LastFreeGoldSpinsClaimTimestamp = cmd.ClientUtcDateTime,
        };
    }

    void MicrotransactionEventSlotsClaimFreeGoldSpins(VelmorinGameProfile profile, MicrotransactionEventSlotsClaimFreeGoldSpinsCommand cmd)
    {
        var checks = new ChanceEventChecks(this, Rules, profile, cmd.ActivityGuid);
        var record = profile.MicrotransactionEventData.Slots;
        if (!checks.IsStarted(record, EventName) || !checks.HasRewardSet(EventType, Sheet(profile), out var set) ||
            !checks.CanClaim(record.LastFreeGoldSpinsClaimTimestamp, GoldSpins))
        {
            return;
        }
        record.LastFreeGoldSpinsClaimTimestamp = cmd.ClientUtcDateTime;
        record.GoldSpinsLeft += set.DailyGoldSpins;
    }

    void MicrotransactionEventSlotsRoll(VelmorinGameProfile profile, MicrotransactionEventSlotsRollCommand cmd)
    {
        var checks = new ChanceEventChecks(this, Rules, profile, cmd.ActivityGuid);
        var record = profile.MicrotransactionEventData.Slots;
        if (!checks.IsStarted(record, EventName) || !checks.HasRewardSet(EventType, Sheet(profile), out var set) ||
            !checks.CanRoll(set, cmd.GoldRoll, cmd.RollCount, record.GoldSpinsLeft, GoldSpins, out var price))
        {
            return;
        }
        var spins = PreviewRoll(profile, set, cmd.GoldRoll, cmd.RollCount);
        var rewards = spins.SelectMany(spin => spin.Rewards).ToList();
        Record(record, set, cmd.GoldRoll, spins);
        profile.TrySpendResource(price.ResourceType, price.Price, Rules, cmd);
        Rules.RewardsApplier.ApplyRewards(profile, rewards, cmd);
    }

    MicrotransactionEventSlotsConfigProvider Sheet(VelmorinGameProfile profile) => Rules.Config<MicrotransactionEventSlotsConfigProvider>(profile);
}
