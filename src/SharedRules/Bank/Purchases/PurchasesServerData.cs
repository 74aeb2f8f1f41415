namespace Velmorin.SharedRules;

public sealed class PurchasesServerData
{
    /// <summary>Every credited payment, in the order credited.</summary>
    public List<PurchaseServerData> Purchases = [];
    public ThreeDaysBundleData ThreeDaysBundleData = new();

    /// <summary>The purchase triggers raised now; absent counts as none.</summary>
    public List<string>? SpecialTriggers = [];
}

public sealed class PurchaseServerData
{
    public string PurchaseDateTime = "";

    /// <summary>In dollars, as credited.</summary>
    public decimal PurchasePrice;
}

public sealed class ThreeDaysBundleData
{
    /// <summary>How many of the three parts were received; 0 before the purchase.</summary>
    public ulong ThreeDaysBundleClaimedDay;
    public string ThreeDaysBundlePurchasedDate = "";
}
