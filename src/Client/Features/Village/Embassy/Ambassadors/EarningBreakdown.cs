/*
 * Writes the text that explains a graduate's income, one line for each part. The parts are the
 * ambassador's IncreasingEarningData plus a family bonus summed from the buff calculator. They are
 * sorted by key and turned into a label with an amount or a percentage.
 */
using EarningBonusType = Velmorin.SharedRules.VillageCommandProcessor.EarningBonusType;

namespace Velmorin.Client.Features;

/// <summary>What a graduate's income is made of, a line for each part.</summary>
static class EarningBreakdown
{
    public static string Text(GameUi ui, AmbassadorServerData ambassador)
    {
        var buffs = ui.Player.Rules.AmbassadorBuffCalculator
            .GetBuffValues(ui.Player.Profile, ambassador, StatBuffCalculationType.FinalMultiplier, showZeroValues: true);
        // Works on a copy, so the family bonus doesn't end up in the ambassador's own data. Buffs
        // of 0.05 and 0.1 enter as 15.
        var parts = new SortedDictionary<string, decimal>(ambassador.IncreasingEarningData, StringComparer.Ordinal)
        {
            [nameof(EarningBonusType.FamilyBonus)] = buffs.Sum(buff => buff.Value) * 100,
        };
        // A key that Enum.Parse can't read throws, so a new kind of part needs its enum member
        // first.
        return string.Join('\n', parts.Select(part => Line(Enum.Parse<EarningBonusType>(part.Key, ignoreCase: true), part.Value)));

        string Line(EarningBonusType type, decimal value)
        {
            // The workaholic part shows IncreasedWorkaholic instead of its value in the
            // dictionary. The rest keep at most two decimals: 12.50 becomes "12.5".
            var amount = type == EarningBonusType.WorkaholicBonus
                ? ambassador.IncreasedWorkaholic ?? "0"
                : value.ToString("0.##", CultureInfo.InvariantCulture);
            var label = ui.Localization.GetTranslation(GetLocalizationKey(type));
            // Basic earnings are a plain amount; the other parts are percentages and coloured.
            return $"{label} {(type == EarningBonusType.BasicEarnings ? amount : $"{amount}%".Colored(Colors.Positive))}";
        }
    }

    static string GetLocalizationKey(EarningBonusType type) => type switch
    {
        EarningBonusType.BasicEarnings => "#basic_earnings_graduate_desc",
        EarningBonusType.CaretakerBonus => "#care_taker_bonus_graduate_desc",
        EarningBonusType.IntellectBonus => "#intellect_bonus_graduate_desc",
        EarningBonusType.JobBonus => "#job_bonus_graduate_desc",
        EarningBonusType.RankBonus => "#rank_bonus_graduate_desc",
        EarningBonusType.WorkaholicBonus => "#workaholic_bonus_graduate_desc",
        EarningBonusType.FamilyBonus => "#workaholic_bonus_family_bonus_desc",
        _ => "",
    };
}
