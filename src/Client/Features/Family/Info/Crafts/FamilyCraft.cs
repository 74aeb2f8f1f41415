namespace Velmorin.Client.Features;

/// <summary>How far a housemate is with one of the crafts that raise the income of buildings.</summary>
public sealed record FamilyCraft(FamilyConfigBuildingSkillData Step, SkillData Skill, int Level, decimal Value, bool IsLocked)
{
    /// <summary>Of the buildings that it helps; none stands for all.</summary>
    public CoreType CoreType =>
        Skill.BuffTarget is { Filter: BuffFilter.Type } target && Enum.TryParse<CoreType>(target.Target, ignoreCase: true, out var type) ? type : CoreType.No;

    /// <summary>0.12 is "+12%".</summary>
    public static string BonusText(decimal value) => string.Create(CultureInfo.InvariantCulture, $"+{value * 100:0}%");

    /// <summary>How far down the ladder an intimacy reaches, 0 to 1. Each step stands in the middle of its share.</summary>
    public static float LadderShare(IReadOnlyList<int> required, ulong intimacy)
    {
        var (steps, previous) = (0f, 0);
        foreach (var (index, needed) in required.Index())
        {
            var part = (float)intimacy >= needed ? 1 : ((float)intimacy - previous) / (needed - previous);
            steps += index == 0 ? part / 2 : part;
            if (part < 1) break;
            previous = needed;
        }
        return steps / Math.Max(1, required.Count);
    }
}
