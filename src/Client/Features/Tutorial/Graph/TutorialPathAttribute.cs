namespace Velmorin.Client.Features;

/// <summary>Marks a text, or a list of texts, that holds the path of something in the scene. The content check resolves them all.</summary>
/// <param name="type">What the path must lead to; any node without one.</param>
[AttributeUsage(AttributeTargets.Property)]
public sealed class TutorialPathAttribute(Type? type = null) : Attribute
{
    public Type Type => type ?? typeof(Node);

    /// <summary>"claimButton" of "ProfileWindow/claimButton".</summary>
    public static string LastStep(string? path) => path?[(path.LastIndexOf('/') + 1)..] ?? "";
}
