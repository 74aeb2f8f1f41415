namespace Velmorin.SharedRules;

public static class GachaUtils
{
    public const string FountainOfWishes = "fountain_of_wishes";

    /// <summary>False too for a gacha that doesn't exist and for a count that has no price.</summary>
    public static bool HasResourcesToGacha(int count, VelmorinGameProfile profile, string gachaId, RulesHost rules) =>
        rules.Config<GachaConfigProvider>(profile).gachas.TryGetValue(gachaId, out var gacha) &&
        profile.GetResourceCount(gacha.price_resource_type, rules) >= gacha.GetPrice(count);

    /// <summary>How many guaranteed rewards the player's draws pay for.</summary>
    public static ulong GetGuaranteedRewardsReady(VelmorinGameProfile profile, GachaConfigData gacha, RulesHost rules) =>
        gacha.guaranteed_reward_price == 0 ? 0 : profile.GetResourceCount(gacha.PriceGuaranteedResourceId, rules) / gacha.guaranteed_reward_price;

    /// <summary>How much of its resource so many guaranteed rewards give, with the player's buffs.</summary>
    public static ulong GetGuaranteedAmount(VelmorinGameProfile profile, GachaConfigData gacha, ulong count, RulesHost rules) =>
        (ulong)rules.ResourcesBuffCalculator.Evaluate(profile,
            new ResourcesBuffData(gacha.guaranteed_reward, typeof(GachaApplyGuaranteedRewardCommand)), (decimal)gacha.guaranteed_reward_value * count);
}
