namespace Velmorin.SharedRules;

public enum PurchaseSkuType
{
    Unknown = 0,
    Bundle = 1,

    /// <summary>All bundles of a group at once.</summary>
    Bundles1Click = 2,
    Shop = 3,
    BattlePass = 4,
    MonthlyCard = 5,
}

/// <summary>The name under which an offer is paid: the prefix of its kind, then its id, as in "bundle202".</summary>
public static class PurchaseSku
{
    public const string BundlePrefix = "bundle", Bundles1ClickPrefix = "bundles1click", LegacyBundles1ClickPrefix = "b",
        ShopPrefix = "shop", BattlePassPrefix = "bp", MonthlyCardPrefix = "card";

    public const string Bundles1ClickIdsSeparator = "_";
    public const string NoneValue = "none";

    /// <summary>A prefix stands before those that it begins with.</summary>
    static readonly (string Prefix, PurchaseSkuType Type, string AnalyticsName)[] kinds =
    [
        (Bundles1ClickPrefix, PurchaseSkuType.Bundles1Click, "bundle_group"),
        (BundlePrefix, PurchaseSkuType.Bundle, "bundle"),
        (ShopPrefix, PurchaseSkuType.Shop, "shop"),
        (BattlePassPrefix, PurchaseSkuType.BattlePass, "battlepass"),
        (MonthlyCardPrefix, PurchaseSkuType.MonthlyCard, "monthly_card"),
        (LegacyBundles1ClickPrefix, PurchaseSkuType.Bundles1Click, "bundle_group"),
    ];

    public static string CreateLotName(PurchaseSkuType type, string id) => GetLotPrefix(type) + id;

    public static string GetLotPrefix(PurchaseSkuType type) => Array.Find(kinds, kind => kind.Type == type).Prefix ?? "";

    public static string GetAnalyticsName(PurchaseSkuType type) => Array.Find(kinds, kind => kind.Type == type).AnalyticsName ?? "unknown";

    public static (PurchaseSkuType Type, string Id) ParseLotName(string? lotName)
    {
        lotName ??= "";
        foreach (var (prefix, type, _) in kinds)
        {
            if (TryTakeId(lotName, prefix, out var id)) return (type, id);
        }
        return (PurchaseSkuType.Unknown, lotName);
    }

    /// <summary>The prefix alone is no match.</summary>
    public static bool TryTakeId(string lotName, string prefix, out string id)
    {
        id = lotName.StartsWith(prefix, StringComparison.Ordinal) ? lotName[prefix.Length..] : "";
        return id.Length > 0;
    }

    /// <summary>The bundle that an offer's id names.</summary>
    internal static BundleConfigData? FindBundle(VelmorinGameProfile profile, string id, RulesHost rules) =>
        PairCells.Number(id, out var number) ? rules.Config<BundlesConfigsProvider>(profile).Bundles.GetValueOrDefault(number) : null;
}
