namespace Velmorin.SharedRules;

/// <summary>The offers of all shops.</summary>
public sealed class ActivitiesShopsConfigProvider : IConfigDataProvider
{
    /// <summary>By their id, in the order of the sheet.</summary>
    public OrderedDictionary<string, ActivitiesShopConfigData> activitiesShops = [];

    public override string SheetName => "Shops";

    protected override void FillFromSheetData(IReadOnlyList<SheetRow> data)
    {
        activitiesShops = data.ById(row => new ActivitiesShopConfigData(row));
    }
}

public sealed class ActivitiesShopConfigData(SheetRow row) : ActivityBoundConfigData(row)
{
    public const int NoLimit = int.MaxValue;

    public readonly BinaryQuest binaryUnlockData = row.Unlock();

    /// <summary>Sells the offer when it names no activity.</summary>
    public readonly string activity_group = row.Text("activity_group");

    /// <summary>Units in one run of the activity.</summary>
    public readonly int limit = row.Int("limit", 0) is > 0 and var units ? units : NoLimit;

    /// <summary>"free", "real" or a resource.</summary>
    public readonly string price_id = row.Text("price_id");
    public readonly float price_value = row.Float("price_value");
    public readonly List<RewardBase> rewards = row.RewardsOrResource();
    public readonly List<string> labels = row.TextList("label");
    public readonly ulong first_purchase_mult = row.OptionalUInt64("first_purchase_mult", 1);

    public bool IsFree => price_value == 0 || price_id == ResourcesUtils.Free;

    public bool IsRealMoney => price_value > 0 && price_id == ResourcesUtils.Real;

    /// <summary>Of one unit; for real money, in dollars.</summary>
    public decimal DecimalPrice => RulesMath.ToPrice(price_value);

    /// <summary>What so many units cost together.</summary>
    public ulong GetPrice(ulong count) => IsFree ? 0 : PurchaseUtils.GetCost(price_id, DecimalPrice, count);

    /// <summary>What one unit gives.</summary>
    public List<RewardBase> GetRewards(bool isFirstPurchase) => isFirstPurchase && first_purchase_mult > 1
        ? rewards.ConvertAll(reward => new RewardBase(reward.RewardType, reward.RewardId,
            reward.Count * first_purchase_mult))
        : rewards;
}
