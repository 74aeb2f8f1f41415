namespace Velmorin.SharedRules;

/// <summary>Everything that is sold in bundles.</summary>
public sealed class BundlesConfigsProvider : IConfigDataProvider
{
    /// <summary>By their id, in the order of the sheet.</summary>
    public OrderedDictionary<int, BundleConfigData> Bundles = [];

    public override string SheetName => "Bundles";

    /// <summary>In the order of the sheet.</summary>
    public IEnumerable<BundleConfigData> GetBundlesOf(BundleGroupConfigData group) => Bundles.Values.Where(bundle => group.group.Contains(bundle.group));

    protected override void FillFromSheetData(IReadOnlyList<SheetRow> data)
    {
        Bundles = [];
        data.ReadEach("id", "Bundles Error parsing row {0}, e:{1}", row => Bundles.Add(row.Int("id"), Read(row)));
    }

    static BundleConfigData Read(SheetRow row)
    {
        var limit = row.Int("limit", BundleConfigData.NoLimit);
        var bundle = new BundleConfigData
        {
            id = row.Int("id"),
            group = row.Text("group"),
            limit = limit < 1 ? BundleConfigData.NoLimit : limit,
            price_id = row.Text("price_id"),
            price_value = row.Float("price_value"),
            rewards = row.Rewards(),
            label = row.TextList("label"),
            binaryUnlockData = row.OptionalUnlock(),
            show_badge_if_not_seen = row.Bool("show_badge_if_not_seen"),
            use_main_reward_view = row.Bool("use_main_reward_view"),
            window_to_push = row.Text("window_to_push"),
            push_bundle_prefab = row.Text("push_bundle_prefab"),
            push_priority = row.Int("push_priority", int.MinValue),
            purchase_condition = row.OptionalText("purchase_condition"),
        };
        return limit < 1 && (bundle.IsFree || bundle.AsksForEventVip)
            ? throw new ArgumentException($"Bundle {bundle.id} has no limit and is free")
            : bundle;
    }
}

/// <summary>An offer of rewards: free, a gift for those who have bought ("recharge"), for money, or for a resource.</summary>
public sealed class BundleConfigData
{
    public const int NoLimit = int.MaxValue;

    public int id;

    /// <summary>The name by which bundle groups list it.</summary>
    public string group = "";

    /// <summary>How often one player may take it while its group's activity runs.</summary>
    public int limit = NoLimit;
    public string price_id = "";

    /// <summary>The price; of a recharge bundle, how much must be owned.</summary>
    public float price_value;
    public List<RewardBase> rewards = [];
    public List<string> label = [];
    public BinaryQuest binaryUnlockData = new();
    public bool show_badge_if_not_seen;
    public bool use_main_reward_view;

    /// <summary>The window over which it may offer itself, and the pop-up in which it does.</summary>
    public string window_to_push = "", push_bundle_prefab = "";
    public int push_priority;

    /// <summary>On how many days in a row the player must have paid; empty for no such condition.</summary>
    public string purchase_condition = "";

    public bool HasCondition => purchase_condition.Length > 0;
    public bool IsFree => (price_value == 0 || price_id == ResourcesUtils.Free) && !HasCondition;
    public bool IsRecharge => price_id == ResourcesUtils.Vip || AsksForEventVip || HasCondition;
    public bool IsRealMoney => price_value > 0 && price_id == ResourcesUtils.Real;
    public decimal DecimalPrice => RulesMath.ToPrice(price_value);

    internal bool AsksForEventVip => price_id.StartsWith(ResourcesUtils.VipTemporaryPrefix, StringComparison.Ordinal);
}
