namespace Velmorin.SharedRules;

/// <summary>A random event that always comes at one place: "3_7:evgift" is the seventh move of stage 3.</summary>
public sealed class StageRandomEventConstantConfig
{
    public readonly ulong StageId;

    /// <summary>The move within the stage, 1 to 20.</summary>
    public readonly ulong StepId;
    public readonly string RandomEventId;

    public StageRandomEventConstantConfig(string text)
    {
        var parts = text.Split(':');
        var place = parts[0].Split('_');
        if (parts.Length < 2 || place.Length < 2) throw new FormatException($"\"{text}\" has not the form stage_move:event");
        StageId = ulong.Parse(place[0], NumberStyles.Integer, CultureInfo.InvariantCulture);
        StepId = ulong.Parse(place[1], NumberStyles.Integer, CultureInfo.InvariantCulture);
        RandomEventId = parts[1];
    }
}
