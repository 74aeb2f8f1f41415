namespace Velmorin.SharedRules.Characters;

/// <summary>How many stella levels each rarity holds: a character that has filled one rises to the next.</summary>
public sealed class StellaLevelsOnRarity : Dictionary<FellowRarity, int>
{
    static readonly IReadOnlyList<FellowRarity> Rising = EnumParser<FellowRarity>.GetValues().Where(rarity => rarity != FellowRarity.Any).ToList();

    /// <summary>Reads "R:3,SR:5". What is no such pair is logged and left out.</summary>
    public static StellaLevelsOnRarity Read(string text)
    {
        var levels = new StellaLevelsOnRarity();
        foreach (var item in string.IsNullOrWhiteSpace(text) ? [] : text.Split(','))
        {
            if (item.Split(':') is [var name, var count] && EnumParser<FellowRarity>.TryConvert(name, out var rarity) &&
                int.TryParse(count, NumberStyles.Integer, CultureInfo.InvariantCulture, out var number))
            {
                levels.TryAdd(rarity, number);
            }
            else
            {
                LogUtil.LogError(nameof(StellaLevelsOnRarity), "Invalid Stella level data: " + item);
            }
        }

        return levels;
    }

    /// <param name="levelsOnRarity">How many of the levels are on the rarity reached.</param>
    public FellowRarity GetRarity(FellowRarity baseRarity, FellowRarity maxRarity, int stellaLevel, out int levelsOnRarity)
    {
        levelsOnRarity = stellaLevel;
        if (stellaLevel == 0)
        {
            return baseRarity;
        }

        var reached = baseRarity;
        foreach (var rarity in Rising.Where(rarity => rarity >= baseRarity && rarity <= maxRarity))
        {
            reached = rarity;
            var room = this.GetValueOrDefault(rarity);
            if (levelsOnRarity <= room)
            {
                return reached;
            }

            levelsOnRarity -= room;
        }

        levelsOnRarity = this.GetValueOrDefault(reached);
        return reached;
    }
}
