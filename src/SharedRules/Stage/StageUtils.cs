namespace Velmorin.SharedRules;

public static class StageUtils
{
    /// <summary>A place among all stages as players know it: "2-1" is the first section of the second stage.</summary>
    public static string GetStepForUI(ulong value) => value == 0
        ? "0-0"
        : FormattableString.Invariant($"{(value - 1) / 21 + 1}-{(value - 1) % 21 / 4 + 1}");
}
