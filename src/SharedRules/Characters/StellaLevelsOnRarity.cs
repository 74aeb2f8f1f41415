namespace Velmorin.SharedRules;

/// <summary>How many stella levels each rarity holds: a character that has filled one rises to the next.</summary>
public sealed class StellaLevelsOnRarity : Dictionary<FellowRarity, int>
{
    static readonly IReadOnlyList<FellowRarity> rising = EnumParser<FellowRarity>.GetValues().Where(rarity => rarity != FellowRarity.Any).ToList();

    StellaLevelsOnRarity(IEnumerable<KeyValuePair<FellowRarity, int>> levels) : base(levels)
    {
    }

    public StellaLevelsOnRarity()
    {
    }

    /// <summary>Reads "R:3,SR:5".</summary>
    /// <param name="table">Names itself in the log when something can't be read.</param>
    public static StellaLevelsOnRarity Read(string text, IConfigDataProvider table) => new(PairCells.Read<FellowRarity, int>(
        text, PairCells.Name, PairCells.Number,
        item => LogUtil.LogError(table, "Invalid Stella level data: " + item, memberName: nameof(table.FillFromSheetData))));

    /// <param name="levelsOnRarity">How many of the levels are on the rarity reached.</param>
    public FellowRarity GetRarity(FellowRarity baseRarity, FellowRarity maxRarity, int stellaLevel, out int levelsOnRarity)
    {
        levelsOnRarity = stellaLevel;
        if (stellaLevel == 0) return baseRarity;
        var reached = baseRarity;
        foreach (var rarity in rising.Where(rarity => rarity >= baseRarity && rarity <= maxRarity))
        {
            reached = rarity;
            var room = this.GetValueOrDefault(rarity);
            if (levelsOnRarity <= room) return reached;
            levelsOnRarity -= room;
        }
        levelsOnRarity = this.GetValueOrDefault(maxRarity);
        return reached;
    }
}
