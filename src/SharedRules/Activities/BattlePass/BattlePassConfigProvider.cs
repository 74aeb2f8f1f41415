namespace Velmorin.SharedRules;

public sealed class BattlePassConfigProvider : IConfigDataProvider
{
    /// <summary>By their id, in the order of the sheet.</summary>
    public OrderedDictionary<string, BattlePassConfigData> battlePasses = [];

    public override string SheetName => "BattlePass";

    protected override void FillFromSheetData(IReadOnlyList<SheetRow> data)
    {
        battlePasses = data.ById(row => new BattlePassConfigData(row));
    }
}

public sealed class BattlePassConfigData(SheetRow row) : ActivityBoundConfigData(row)
{
    public readonly int limit = row.Int("limit");

    /// <summary>Names the number that climbs the pass, see <see cref="BattlePassProgressHelper"/>.</summary>
    public readonly string battle_pass_value = row.Text("battle_pass_value");
    public readonly bool reset_value_on_start = row.Bool("reset_value_on_start");
    public readonly string price_id = row.Text("price_id");
    public readonly float price_value = row.Float("price_value");
    public readonly string bg = row.OptionalText("bg");
    public readonly BinaryQuest UnlockData = row.Unlock();

    /// <summary>Paid at once when premium is bought.</summary>
    public readonly List<RewardBase> BuyPremiumRewards = row.RewardsOrNone("premium_");

    /// <summary>Of premium, in dollars.</summary>
    public decimal DecimalPrice => RulesMath.ToPrice(price_value);
}
