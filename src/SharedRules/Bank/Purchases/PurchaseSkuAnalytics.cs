namespace Velmorin.SharedRules;

/// <summary>What a payment was for, as the analytics list it.</summary>
public static class PurchaseSkuAnalytics
{
    const int PriceShareDecimals = 4;

    /// <summary>One row for the offer; for a whole group of bundles, one for each with its share of the price.</summary>
    public static PurchaseAnalyticsSkuData Build(VelmorinGameProfile profile, RulesHost rules, string transactionId, decimal total)
    {
        var (type, id) = PurchaseSku.ParseLotName(PurchaseUtils.GetLotNameFromTransactionId(transactionId));
        var ids = type == PurchaseSkuType.Bundles1Click ? id.Split(PurchaseSku.Bundles1ClickIdsSeparator) : [id];
        return new([.. ids.Zip(SplitPrice(total, ids.Length), (part, share) =>
            new PurchaseAnalyticsSkuRow(PurchaseSku.GetAnalyticsName(type), part, BuildProperties(profile, rules, type, part), share))]);
    }

    /// <summary>Equal shares; the last one takes what the rounding leaves.</summary>
    public static List<decimal> SplitPrice(decimal total, int count)
    {
        if (count <= 0) return [];
        var share = Math.Round(total / count, PriceShareDecimals, MidpointRounding.AwayFromZero);
        return [.. Enumerable.Repeat(share, count - 1), total - share * (count - 1)];
    }

    static string BuildProperties(VelmorinGameProfile profile, RulesHost rules, PurchaseSkuType type, string id)
    {
        var shop = rules.Config<ActivitiesShopsConfigProvider>(profile).activitiesShops.GetValueOrDefault(id);
        (string Key, string? Value)[] properties = type switch
        {
            PurchaseSkuType.BattlePass => [("final_reward", profile.ActivitiesData.BattlePasses.GetValueOrDefault(id)?.OverrideRewardId)],
            PurchaseSkuType.Shop => [("activity_group", shop?.activity_group), ("activity_name", shop?.activity_name), ("visual_group", shop?.visual_group)],
            PurchaseSkuType.Bundle or PurchaseSkuType.Bundles1Click => [("bundle_group", PurchaseSku.FindBundle(profile, id, rules)?.group)],
            _ => [],
        };
        return RulesJson.Write(properties.ToDictionary(property => property.Key, property => OrNone(property.Value)));
    }

    static string OrNone(string? value) => string.IsNullOrEmpty(value) ? PurchaseSku.NoneValue : value;
}
