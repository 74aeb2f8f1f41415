namespace Velmorin.SharedRules.Fellows;

/// <summary>What is the same for all fellows.</summary>
public sealed class FellowCommonDataProvider : IConfigDataProvider
{
    /// <summary>By rising level.</summary>
    public List<LimitBreakData> LimitBreaks = [];
    public StellaLevelsOnRarity StellaLevelsOnRarity = [];

    public override string SheetName => "FellowCommonData";

    public override void FillFromSheetData(IReadOnlyList<SheetRow> data, string configHash)
    {
        base.FillFromSheetData(data, configHash);
        foreach (var row in data)
        {
            switch (row.Text("key"))
            {
                case "limit_breaks":
                    LimitBreaks = row.Json<List<LimitBreakData>>("value").OrderBy(limitBreak => limitBreak.Level).ToList();
                    break;
                case "stella_levels_on_rarity":
                    StellaLevelsOnRarity = row.Read("value", StellaLevelsOnRarity.Read);
                    break;
            }
        }
    }

    /// <summary>The last limit break that a fellow of this level has behind it.</summary>
    public LimitBreakData? GetLimitBreak(int level) => LimitBreaks
        .Where(limitBreak => limitBreak.Level <= level)
        .MaxBy(limitBreak => limitBreak.Level);

    public FellowRarity GetRarity(FellowConfigData configData, int stellaLevel, out int stellaLevelsOnRarity) =>
        StellaLevelsOnRarity.GetRarity(configData.BaseRarity, configData.MaxRarity, stellaLevel, out stellaLevelsOnRarity);
}

/// <summary>A level that a fellow passes only for a price.</summary>
public sealed class LimitBreakData
{
    public int Level;
    public int Aptitude;
    public List<PriceConfig> Cost = [];
}
