namespace Velmorin.Client.Ui;

/// <summary>The picture beside a place where something is earned, found by a word in the name of its quest type.</summary>
public static class SourceIcons
{
    /// <summary>The first that fits holds.</summary>
    static readonly (string Word, string Picture)[] pictures =
    [
        ("daily_tasks", "clipboard"),
        ("main_quest", "world-map"),
        ("stage", "sailboat"),
        ("roaming", "hiking-boot"),
        ("gems_shop", "i_resource_gems"),
        ("shop", "basket"),
        ("from_farm", "tropical-fish"),
        ("employees", "village"),
        ("building", "hammer-and-wrench"),
        ("rank", "trophy"),
        ("pvp", "handshake"),
        ("fellow", "fellows"),
        ("family", "love-letter"),
        ("storage", "package"),
        ("bundles", "wrapped-gift"),
        ("event", "admission-tickets"),
    ];

    public static string Of(string questType) =>
        Array.Find(pictures, entry => questType.Contains(entry.Word, StringComparison.Ordinal)).Picture ?? "compass";
}
