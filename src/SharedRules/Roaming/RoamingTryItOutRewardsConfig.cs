/*
 * Reads a reward id and two parallel lists from one text, where the weight at an index belongs to
 * the value at that index. GetTryItOutReward draws an index by Weights, takes the amount from
 * Values, and turns to the plain range when there is no valid config.
 */
using System.Text.RegularExpressions;

namespace Velmorin.SharedRules;

/// <summary>A reward whose amount is drawn: "gold:50(3),500(1)" gives 50 three times as often as 500.</summary>
public sealed partial class RoamingTryItOutRewardsConfig
{
    public string RewardId = "";
    public List<int> Values = [];
    public List<int> Weights = [];

    public bool IsValid => RewardId.Length > 0 && Values.Count > 0 && Values.Count == Weights.Count;

    /// <summary>Null when any part of the text can't be read.</summary>
    public static RoamingTryItOutRewardsConfig? TryParse(string? text)
    {
        var colon = text?.IndexOf(':') ?? -1;
        if (colon < 1) return null;
        var config = new RoamingTryItOutRewardsConfig { RewardId = text![..colon].Trim() };
        foreach (var part in text[(colon + 1)..].Split(',', StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries))
        {
            // A part that doesn't match has empty groups, which fail as numbers, so one bad entry
            // voids the whole text.
            var entry = ValueAndWeight().Match(part);
            if (!TryParse(entry.Groups["value"], out var value) || !TryParse(entry.Groups["weight"], out var weight)) return null;
            config.Values.Add(value);
            config.Weights.Add(weight);
        }
        // Catches "gold:", which has no entries.
        return config.IsValid ? config : null;
    }

    static bool TryParse(Group text, out int number) =>
        int.TryParse(text.ValueSpan, NumberStyles.Integer, CultureInfo.InvariantCulture, out number);

    [GeneratedRegex(@"^(?<value>[^()]+)\((?<weight>[^)]*)\)")]
    private static partial Regex ValueAndWeight();
}
