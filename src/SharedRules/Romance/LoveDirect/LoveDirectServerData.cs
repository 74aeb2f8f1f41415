namespace Velmorin.SharedRules;

public sealed class LoveDirectServerData
{
    /// <summary>Conversations by their id; absent before the first.</summary>
    public SortedTextMap<LoveDirectDialogueServerData>? Directs;

    /// <summary>Null for a conversation that was never opened.</summary>
    public LoveDirectDialogueServerData? Find(string directId) => Directs?.GetValueOrDefault(directId);
}

public sealed class LoveDirectDialogueServerData
{
    /// <summary>The last step reached, from 1; 0 before the first.</summary>
    public int CurrentStep;

    /// <summary>By step number: the option chosen, or "1" for an unlocked picture.</summary>
    public SortedTextMap<string> CompletedSteps = new();
    public SortedTextMap<int> Reactions = new();

    /// <summary>Null while the step is neither answered nor unlocked.</summary>
    public string? CompletionOf(int stepId) => CompletedSteps.GetValueOrDefault(stepId.ToString(CultureInfo.InvariantCulture));
}
