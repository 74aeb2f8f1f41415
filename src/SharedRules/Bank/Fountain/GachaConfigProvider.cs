namespace Velmorin.SharedRules;

/// <summary>The lucky draws: the fountain, the events' draws and the items that open into one.</summary>
public sealed class GachaConfigProvider : IConfigDataProvider
{
    /// <summary>By their id, in the order of the sheet.</summary>
    public OrderedDictionary<string, GachaConfigData> gachas = [];

    public override string SheetName => "Gacha";

    protected override void FillFromSheetData(IReadOnlyList<SheetRow> data)
    {
        gachas = [];
        data.ReadEach("id", "Error while parsing gacha config ROW id:[{0}], Exception: {1}", row => gachas.Add(row.Text("id"), Read(row)));
    }

    static GachaConfigData Read(SheetRow row)
    {
        var (reward, amount) = row.Read("guaranteed_reward", ParseAmount, ifEmpty: ("", 0UL));
        return new GachaConfigData
        {
            id = row.Text("id"),
            price_resource_type = row.Text("price_resource_type"),
            price_resource_value = row.Read("price_resource_value", ParsePrice),
            // The order decides which line a number wins: lines of one chance stay as the sheet has them.
            rewards = [.. row.Read("rewards_json", ParseRewards).OrderBy(line => line.chance)],
            guaranteed_reward = reward,
            guaranteed_reward_value = amount,
            guaranteed_reward_price = row.Read("guaranteed_reward_price", text => reward.Length > 0 ? Number(text) : 0),
            first_rewards_json = row.Read("first_rewards_json", ParseFirstRewards),
        };
    }

    /// <summary>"1:100,10:900": so many draws at once cost so much.</summary>
    public static List<GachaPriceConfigData> ParsePrice(string text) =>
        [.. text.Split(',').Select(ParseAmount).Select(entry => new GachaPriceConfigData(int.Parse(entry.Of, CultureInfo.InvariantCulture), entry.Amount))];

    public static List<GachaRewardConfigData> ParseRewards(string json) =>
        RulesJson.Read<GachaJSONRewardsConfig>(json)!.items.ConvertAll(entry =>
        {
            var (types, ids, values) = (entry.reward_type.Split(','), entry.reward_id.Split(','), entry.reward_value.Split(','));
            if (types.Length != ids.Length || types.Length != values.Length)
            {
                throw new FormatException("GachaConfigProvider rewardTypes.Length != rewardIds.Length != rewardValues.Length, " +
                    $"rewardTypes:{entry.reward_type}, rewardIds:{entry.reward_id}, rewardIds:{entry.reward_value}");
            }
            return new GachaRewardConfigData([.. types.Select((type, i) => new RewardBase(type, ids[i], values[i]))],
                (int)MathF.Round(entry.chance * 100f));
        });

    public static List<RewardBase> ParseFirstRewards(string? json) =>
        RulesJson.ReadOrNew<GachaJSONRewardsConfig>(json).items
            .ConvertAll(entry => new RewardBase(entry.reward_type, entry.reward_id, entry.reward_value));

    static (string Of, ulong Amount) ParseAmount(string text) =>
        text.Split(':') is [var of, var amount, ..] ? (of, Number(amount)) : throw new FormatException($"\":\" is missing in {text}");

    static ulong Number(string text) => ulong.Parse(text, CultureInfo.InvariantCulture);

    sealed class GachaJSONRewardsConfig
    {
        public List<JSONRewardEntry> items { get; set; } = [];
    }

    sealed class JSONRewardEntry
    {
        public string reward_type { get; set; } = RewardType.Resources;
        public string reward_id { get; set; } = ResourcesUtils.Gems;
        public string reward_value { get; set; } = "10";

        /// <summary>In percent.</summary>
        public float chance { get; set; } = 10;
    }
}
