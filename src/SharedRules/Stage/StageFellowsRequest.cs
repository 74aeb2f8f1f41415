namespace Velmorin.SharedRules;

/// <summary>Whom an event asks for: one fellow ("bastian"), or some of one temperament ("2_Brave").</summary>
/// <param name="FellowId">Null when the temperament counts.</param>
public sealed record StageFellowsRequest(int Count, CoreType Type, string? FellowId)
{
    public static StageFellowsRequest Parse(FellowDataProvider fellows, string specific)
    {
        if (fellows.GetConfigData(specific) is { } fellow) return new(1, fellow.Type, specific);

        return specific.Split('_') is [var count, var type, ..]
            ? new(int.Parse(count, CultureInfo.InvariantCulture), EnumParser<CoreType>.Convert(type), null)
            : throw new FormatException($"\"{specific}\" is no fellow and has not the form count_temperament");
    }
}
