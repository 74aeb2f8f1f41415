using System.Runtime.CompilerServices;

namespace Velmorin.SharedRules;

/// <summary>
/// What a chance event's command must find before it acts. A check that fails logs why, in the handler's name.
/// The run's phase doesn't matter: events are played until it ends.
/// </summary>
sealed class ChanceEventChecks(FeatureCommandProcessor processor, RulesHost rules, VelmorinGameProfile profile, Guid activityGuid,
    [CallerMemberName] string handler = "")
{
    ActivityServerData? run;
    ServerActivitiesConfigData? activity;

    /// <summary>Known once <see cref="IsRunning"/> has passed.</summary>
    public ActivityServerData Run => run!;

    public ServerActivitiesConfigData Activity => activity!;

    /// <summary>The run is one of the server's calendar in which the player takes part.</summary>
    public bool IsRunning() =>
        Need(profile.ActivitiesData.GetActiveActivityByGuid(activityGuid, out run), $"No active activity with guid \"{activityGuid}\"!") &&
        Need(rules.Config<ServerActivitiesConfigProvider>(profile).activities.TryGetValue(Run.Id, out activity), "no server activity found with Id " + Run.Id);

    /// <summary>It is running, and the event's record was started for it.</summary>
    /// <param name="name">What the log calls the event.</param>
    public bool IsStarted([NotNullWhen(true)] ChanceEventServerData? record, string name) =>
        IsRunning() && Need(record is not null, $"no {name} ServerData found!") &&
        Need(record!.ActivityGuid == activityGuid, $"{name} ServerData activity guid mismatch!");

    /// <summary>It is running, and the event's record is missing or of another run. A second start is no fault.</summary>
    public bool IsNew(ChanceEventServerData? record) => IsRunning() && record?.ActivityGuid != activityGuid;

    public bool HasEvent(string type, [NotNullWhen(true)] out MicrotransactionEventConfigData? row)
    {
        row = rules.Config<MicrotransactionEventsConfigProvider>(profile).FindEvent(Activity, type);
        return Need(row is not null,
            $"no microtransaction config found with activity_name '{Activity.activity_name}' and activity_group '{Activity.group}'");
    }

    /// <summary>For the events that name one reward set.</summary>
    public bool HasRewardSet<TSet>(string type, RewardSetsConfigProvider<TSet> sheet, [NotNullWhen(true)] out TSet? set) where TSet : EventRewardSet
    {
        set = null;
        if (!HasEvent(type, out var row)) return false;
        if (!Need(PairCells.Number(row.event_data, out var id), "Failed to parse reward set id from " + row.event_data)) return false;
        set = sheet.Find(id);
        return Need(set is not null, $"Couldn't find a reward set with id {id}");
    }

    public bool Owns(string resourceId, ulong price)
    {
        var owned = profile.GetResourceCount(resourceId, rules);
        return Need(owned >= price, $"No available {resourceId}: {owned}/{price}");
    }

    /// <summary>So many spins or balls are on offer, and the player can pay for them.</summary>
    /// <param name="goldRolls">What the log calls the daily allowance.</param>
    public bool CanRoll(RollRewardSet set, bool goldRoll, int count, int goldRollsLeft, string goldRolls, [NotNullWhen(true)] out PriceConfig? price)
    {
        price = set.GetPrice(goldRoll, count);
        return Need(price is not null, $"invalid roll count {count}!") &&
            Need(!goldRoll || goldRollsLeft >= count, $"not enough {goldRolls} left, {goldRollsLeft}/{count}!") &&
            Owns(price!.ResourceType, price.Price);
    }

    /// <inheritdoc cref="CanRoll"/>
    public bool CanClaim(string lastClaim, string goldRolls) =>
        Need(RollRewardSet.CanClaimGoldRolls(rules.Clock.UtcNow, Run.GetConfigStartedTime(), lastClaim.ToDateTimeISOFormat()),
            $"can't claim free {goldRolls} yet, last claim: {lastClaim}!");

    public bool Need(bool condition, string otherwise)
    {
        if (!condition) LogUtil.LogError(processor, otherwise, memberName: handler);
        return condition;
    }
}
