/*
 * Carries out the storage commands: using an item, opening a box with a choice, collecting what
 * has regrown, and test commands for QA profiles. Using and choosing share one order: check the
 * count, work out the result, spend the items, then grant. What a used item does is decided by its
 * ItemUse, while chosen and regrown resources are added here directly.
 */
using System.Runtime.CompilerServices;

namespace Velmorin.SharedRules;

/// <summary>What the player does with the storage. An item's <see cref="ItemUse"/> says what becomes of it.</summary>
public sealed class ResourcesCommandProcessor(RulesHost rules) : FeatureCommandProcessor(rules)
{
    protected override void RegisterCommands()
    {
        Register<UseResourceCommand>(UseResource);
        Register<UseSelectCommand>(UseSelectResource);
        Register<RestoreResourceCommand>(RestoreResource);
        Register<AddRewardCommand_FORTESTS>(AddRewards_FORTESTS);
        Register<AddResourceCommand_FORTESTS>(AddResource_FORTESTS);
        Register<SpendResourceCommand_FORTESTS>(SpendResource_FORTESTS);
    }

    void UseResource(VelmorinGameProfile profile, UseResourceCommand cmd)
    {
        if (!HasEnough(profile, cmd.ResourceId, cmd.CountUse)) return;
        var item = Rules.ResourcesProvider.GetResource(profile, cmd.ResourceId) ?? throw new KeyNotFoundException($"There is no resource {cmd.ResourceId}.");
        // Cards are combined like any parts.
        var use = cmd.IsCombine && item.Use is HireCard or EarningCard ? new PlainExchange(item) : item.Use;
        // WhyNot has to pass before Prepare is called, and a reason ends the command with the
        // items still in storage.
        if (use.WhyNot(profile, cmd, Rules) is { } reason)
        {
            Refuse(reason);
            return;
        }
        // Prepare runs while the items are still owned; the action that it returns changes the
        // profile after the spending.
        var apply = use.Prepare(profile, cmd, Rules);
        profile.SpendResource(cmd.ResourceId, cmd.CountUse, Rules, cmd);
        apply();
    }

    void UseSelectResource(VelmorinGameProfile profile, UseSelectCommand cmd)
    {
        // Each count is tested, not just the sum: 5 and -2 would pass as 3, and the -2 would turn
        // into a huge ulong in ExchangeChosen.
        if (cmd.ExchangeResources.Values.Any(count => count < 0))
        {
            Refuse($"Can't spend less than nothing of {cmd.ResourceId}");
            return;
        }
        // Sum throws when the total leaves the int range. No choices make 0, which HasEnough
        // refuses.
        var count = (ulong)cmd.ExchangeResources.Values.Sum();
        if (!HasEnough(profile, cmd.ResourceId, count)) return;
        // Matches an item whose first exchange id isn't empty; an unknown item or one that turns
        // into nothing throws before the spending.
        if (Rules.ResourcesProvider.GetResource(profile, cmd.ResourceId) is not { exchange_resource_id: [{ Length: > 0 }, ..] } item)
        {
            throw new ArgumentOutOfRangeException($"[UseSelectResource] Unknown resource id: {cmd.ResourceId}");
        }
        var chosen = item.ExchangeChosen(cmd.ExchangeResources);
        profile.SpendResource(cmd.ResourceId, count, Rules, cmd);
        Add(profile, chosen, cmd);
    }

    void RestoreResource(VelmorinGameProfile profile, RestoreResourceCommand cmd)
    {
        ClientTimeIsValid(profile, cmd);
        // The whole list is worked out before the loop changes any count or time.
        var due = ResourcesRestoreCalculator.GetResourcesToRestore(profile, cmd.ClientUtcDateTime.ToDateTimeISOFormat(),
            Rules.ResourcesProvider, Rules.Config<ProfileConfigsProvider>(profile));
        foreach (var (id, count) in due)
        {
            profile.AddResource(id, count, Rules, cmd, ignoreAlias: true);
            // Growth is counted anew from the client's time. Without this the same stretch could
            // be paid out again.
            profile.SetResourceRestoredTime(id, cmd.ClientUtcDateTime);
        }
    }

    /// <summary>
    /// Like the other two test commands, does nothing and logs nothing for a profile that isn't QA.
    /// </summary>
    void AddRewards_FORTESTS(VelmorinGameProfile profile, AddRewardCommand_FORTESTS cmd)
    {
        if (profile.Profile.IsQA) Rules.RewardsApplier.ApplyRewards(profile, cmd.Rewards, cmd);
    }

    void AddResource_FORTESTS(VelmorinGameProfile profile, AddResourceCommand_FORTESTS cmd)
    {
        if (profile.Profile.IsQA) profile.AddResource(cmd.ResourceId, cmd.Count, Rules, cmd, ignoreAlias: true);
    }

    void SpendResource_FORTESTS(VelmorinGameProfile profile, SpendResourceCommand_FORTESTS cmd)
    {
        if (profile.Profile.IsQA) profile.SpendResource(cmd.ResourceId, cmd.Count, Rules, cmd);
    }

    /// <summary>
    /// The compiler fills in the caller's name, so the log shows which command was refused.
    /// </summary>
    bool HasEnough(VelmorinGameProfile profile, string resourceId, ulong count, [CallerMemberName] string caller = "")
    {
        // Zero needs its own test, because any owned count would satisfy the comparison below.
        if (count == 0) return Refuse($"Can't use none of {resourceId}", caller);
        var owned = profile.GetResourceCount(resourceId, Rules);
        return owned >= count
            || Refuse($"Not enough resources to use resource {resourceId}, count: {count}, current count: {owned}", caller);
    }

    /// <summary>
    /// Looks at the id and count alone, not at the reward's type, so it suits lists of plain
    /// resources such as ExchangeChosen returns.
    /// </summary>
    void Add(VelmorinGameProfile profile, List<RewardBase> resources, CommandDataBase cmd) => resources.ForEach(resource =>
        profile.AddResource(resource.RewardId, resource.Count, Rules, cmd));
}
