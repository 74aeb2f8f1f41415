/*
 * Settles what a roam leaves waiting in PreparedRoamingType: a bond to show, power to give, a next
 * date or a drink at the bar. The power, date and bar handlers refuse when their entry is missing,
 * finish their other checks, change the profile and take away one entry last, so two waiting
 * entries of a type allow two settlements. A try-it-out needs no entry: it costs a resource and
 * its prize follows from the profile's seed. The static getters change nothing.
 */
namespace Velmorin.SharedRules;

/// <summary>What the player settles after a roam. It waits in the profile, so it outlasts the program.</summary>
public sealed partial class RoamingCommandProcessor
{
    /// <summary>The character whose step of the bond is to be shown next; null when none waits.</summary>
    public static string? GetPendingBondId(VelmorinGameProfile profile) =>
        profile.Roaming.PreparedRoamingType.Find(IsBondEntry)?.Split('_', 2)[^1];

    /// <summary>The gems for a drink of this many steps. One step is free; a number that the bar doesn't serve fails.</summary>
    public static ulong GetDrinkPrice(Constants constants, int bounds)
    {
        // Looked up even for the free step, so that 0 asks for index -1 and fails instead of
        // passing as free.
        var price = constants.roaming_bar_prices[bounds - 1];
        return bounds > 1 ? price : 0;
    }

    /// <summary>What the chosen fellow gains, whoever was met.</summary>
    public static int GetPowerToGive(RoamingConfig config) =>
        GetConfigDataByRewardType(RoamingTypePower, config, out var index)?.random_rewards_value[index]
        ?? throw new KeyNotFoundException("No roaming gives power.");

    /// <summary>
    /// Matches what BondEntry writes, "bound_" and the id. GetPendingBondId cuts at the first
    /// underscore alone, so "bound_a_b" gives "a_b".
    /// </summary>
    static bool IsBondEntry(string entry) => entry.Contains(RoamingTypeBound, StringComparison.Ordinal);

    static void RoamingShowBounds(VelmorinGameProfile profile, RoamingShowBoundsCommand cmd)
    {
        var pending = profile.Roaming.PreparedRoamingType;
        // Takes the oldest bond entry, the one GetPendingBondId names; the command's id decides
        // only which arrival counts as shown.
        if (pending.Find(IsBondEntry) is { } shown) pending.Remove(shown);
        profile.Roaming.NewFamilyIds.Remove(cmd.ShowedFamilyId);
    }

    void RoamingGivePower(VelmorinGameProfile profile, RoamingGivePowerCommand cmd)
    {
        if (!profile.Roaming.PreparedRoamingType.Contains(RoamingTypePower))
        {
            Refuse("Not prepared roaming type: power");
            return;
        }

        // Given before the entry goes: if the lookup or the gift throws, the entry has not been
        // removed yet.
        Rules.FellowModule.GiveFixedPowerToFellow(profile, cmd.FellowId, FeatureName, GetPowerToGive(Rules.Config<RoamingConfig>(profile)), cmd);
        profile.Roaming.PreparedRoamingType.Remove(RoamingTypePower);
    }

    void RoamingNextDate(VelmorinGameProfile profile, RoamingNextDateCommand cmd)
    {
        if (!profile.Roaming.PreparedRoamingType.Contains(RoamingTypeNextDate))
        {
            Refuse("!profile.Roaming.PreparedRoamingType.Contains(RoamingTypeNextDate)");
            return;
        }

        if (!profile.HasFamily(cmd.FamilyId))
        {
            Refuse($"!profile.HasFamily(cmd.FamilyId) [{cmd.FamilyId}]");
            return;
        }

        // Holds a single id, so a later choice replaces an earlier one.
        profile.Family.NextDateFamilyId = cmd.FamilyId;
        profile.Roaming.PreparedRoamingType.Remove(RoamingTypeNextDate);
    }

    /// <summary>Steps beyond the end of the bond become intimacy.</summary>
    void RoamingBuyDrink(VelmorinGameProfile profile, RoamingBuyDrinkCommand cmd)
    {
        if (!profile.Roaming.PreparedRoamingType.Contains(RoamingTypeBar))
        {
            Refuse("Not prepared roaming type: bar");
            return;
        }

        var price = GetDrinkPrice(Rules.Config<Constants>(profile), cmd.Bounds);
        if (profile.GetResourceCount(ResourcesUtils.Gems, Rules) < price)
        {
            Refuse("cmd.Bounds > 1 && profile.GetResourceCount(ResourcesUtils.Gems, _resourcesProvider) < price");
            return;
        }

        if (Rules.Config<RoamingConfig>(profile).Find(cmd.FellowId) is not { } row)
        {
            Refuse("RoamingBuyDrink: configData is null for " + cmd.FellowId);
            return;
        }

        // Checked before any gems are spent, because the last step calls Obtain, which throws when
        // the id yields no family member.
        if (Rules.Config<FamilyDataProvider>(profile).GetConfigData(row.id) is null)
        {
            Refuse($"RoamingBuyDrink: {row.id} can't join the family");
            return;
        }

        if (price > 0) profile.SpendResource(ResourcesUtils.Gems, price, Rules, cmd);
        var progress = profile.Roaming.RoamingProgress.GetOrNew(row.id);
        // With 10 steps to obtain, 8 made and 5 bought, 2 go to the bond and 3 are left for
        // intimacy. A finished bond takes 0.
        var steps = Math.Clamp(row.bounds_to_obtain - progress.BoundProgress, 0, cmd.Bounds);
        progress.BoundProgress += steps;
        // Reads the progress raised just above, so the order matters. While the bond stays open
        // every bought step went into it, and nothing is left over.
        var member = IsReceivedInFamily(profile, row) ? Obtain(profile, row.id, cmd) : null;
        if (member is not null && steps < cmd.Bounds)
        {
            member.FixedIntimacyBonus.Grant(RoamingFixedIntimacyBonus, cmd.Bounds - steps);
            Rules.FamilyModule.RaiseIntimacyRecord(profile, cmd, reportRatings: true);
        }

        profile.Roaming.PreparedRoamingType.Remove(RoamingTypeBar);
    }

    void RoamingTryItOut(VelmorinGameProfile profile, RoamingTryItOutCommand cmd)
    {
        var constants = Rules.Config<Constants>(profile);
        var price = constants.roaming_try_it_out_price;
        var reward = GetTryItOutReward(profile, constants);
        // The balance is read before the prize is added, so a try can't be paid for with its own
        // winnings.
        if (profile.GetResourceCount(price.StringValue, Rules) < price.NumberValue)
        {
            Refuse("Not enough resources for try it out");
            return;
        }

        Rules.RewardsApplier.ApplyRewards(profile, reward, cmd);
        if (price.NumberValue > 0) profile.SpendResource(price.StringValue, price.NumberValue, Rules, cmd);
        // Until this runs, GetTryItOutReward keeps promising the same prize, also after a refusal.
        // Roams draw from the same seed, so a try moves the next encounter too.
        profile.AdvanceSeed();
    }
}
