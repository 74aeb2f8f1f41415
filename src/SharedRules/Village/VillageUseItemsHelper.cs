namespace Velmorin.SharedRules;

/// <summary>What items from the storage do for the village. Changes nothing, so that screens can show it before.</summary>
public static class VillageUseItemsHelper
{
    /// <summary>Stands in an item's exchange for what a rule works out.</summary>
    const string ByRule = "logic";

    /// <summary>Each card goes to a building of its own draw. The caller advances the seed.</summary>
    public static List<VillageHireCardResult> UseHireCardResult(VelmorinGameProfile profile, ulong countUse)
    {
        var candidates = profile.Village.Buildings
            .Select(building => building.VillageBuildingType)
            .Where(type => type.HasEmployeeIncome())
            .ToList();
        if (candidates.Count == 0) throw new InvalidOperationException("The village has no building that hires.");
        var random = new DeterministicRandom(profile.RandomSeed);
        var cards = new OrderedDictionary<VillageBuildingType, ulong>();
        for (var i = 0UL; i < countUse; i++)
        {
            var type = candidates[random.Next(0, candidates.Count)];
            cards[type] = cards.GetValueOrDefault(type) + 1;
        }
        return cards.Select(building => new VillageHireCardResult(building.Key, building.Value)).ToList();
    }

    /// <summary>Gold of some seconds of income.</summary>
    public static ulong UseEarningCardResult(VelmorinGameProfile profile, ResourceConfigData item, ulong countUse) =>
        GoldCalculator.GetTotalGoldIncomeValue(profile) * GetEarningCardSeconds(item, countUse);

    /// <summary>How many cards bring so much gold. None while nothing is earned: they would be wasted.</summary>
    public static ulong EarningCardsFor(VelmorinGameProfile profile, ResourceConfigData item, ulong gold)
    {
        var perCard = UseEarningCardResult(profile, item, 1);
        return perCard == 0 ? 0 : gold / perCard + (gold % perCard > 0 ? 1UL : 0);
    }

    public static ulong GetEarningCardSeconds(ResourceConfigData item, ulong countUse) =>
        countUse * item.exchange_resource_count_recieve[item.exchange_resource_id.IndexOf(ByRule)];
}

/// <summary>How many hire cards went to one building.</summary>
public sealed record VillageHireCardResult(VillageBuildingType villageBuildingType, ulong count);
