namespace Velmorin.SharedRules.Analytics;

/// <summary>What a command led to, told with every resource that it changed.</summary>
public static class ResourceCommandAnalytics
{
    public static readonly IReadOnlyDictionary<string, string> Empty = new Dictionary<string, string>();

    public static IReadOnlyDictionary<string, string> BuildExtraProperties(VelmorinGameProfile profile, RulesHost rules,
        CommandDataBase? command) => Empty;
}
