namespace Velmorin.SharedRules;

/// <summary>What ambassadors of each grade learn and earn.</summary>
public sealed class EmbassyRewardsConfigDataProvider : IConfigDataProvider
{
    public OrderedDictionary<Rarity, EmbassyRewardsConfigData> embassyConfig = [];

    public override string SheetName => "EmbassyConfig";

    protected override string NoRowsError => "BuildingConfigData data == null || data.Count == 0";

    protected override void FillFromSheetData(IReadOnlyList<SheetRow> data)
    {
        embassyConfig = data.ByEnum<Rarity, EmbassyRewardsConfigData>(row => new()
        {
            rarity = row.Enum<Rarity>("rarity"),
            education_bonus = row.UInt64("education_bonus"),
            earning_bonus = row.UInt64("earning_bonus"),
            education_target = row.Int("education_target"),
        }, "rarity");
        LogUtil.Log(this, $"Loaded {embassyConfig.Count} EmbassyRewards");
    }
}

public sealed class EmbassyRewardsConfigData
{
    public Rarity rarity;

    /// <summary>Percent more experience for fellows; only whole hundreds count.</summary>
    public ulong education_bonus;

    /// <summary>Percent of the first earnings: 100 adds nothing.</summary>
    public ulong earning_bonus;

    /// <summary>Steps to the graduation.</summary>
    public int education_target;
}
