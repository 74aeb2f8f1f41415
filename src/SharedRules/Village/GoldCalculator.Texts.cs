namespace Velmorin.SharedRules;

/// <summary>How the screens write large numbers.</summary>
public sealed partial class GoldCalculator
{
    public static readonly IReadOnlyList<string> ResourcePostfixes = ["", "K", "M", "B", "T"];

    public static string GetTotalGoldIncomeValueUI(VelmorinGameProfile profile) =>
        GetResourceValueForUI(GetTotalGoldIncomeValue(profile));

    /// <summary>The short form of an amount: 2345678 is "2.35M".</summary>
    public static string GetResourceValueForUI(decimal value, string format = "0.##")
    {
        var postfix = 0;
        for (; value > 1000 && postfix < ResourcePostfixes.Count - 1; postfix++) value /= 1000;
        return value.ToString(format, CultureInfo.InvariantCulture) + ResourcePostfixes[postfix];
    }

    /// <summary>How full a progress bar is, from 0 to 1; one without an end is empty until something is in it.</summary>
    public static float GetRatioForUI(ulong first, ulong second)
    {
        while (first > 1_000_000 && second > 1_000_000)
        {
            first /= 1_000_000;
            second /= 1_000_000;
        }
        return first == 0 ? 0 : Math.Clamp((float)first / second, 0, 1);
    }
}
