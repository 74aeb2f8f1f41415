/*
 * Keeps a player's tutorial state in the profile: the main tutorial's flag, and progress by
 * tutorial id.
 */
namespace Velmorin.SharedRules;

public sealed class TutorialServerData
{
    public bool MainTutorialCompleted;
    public SortedTextMap<TutorialProgress> TutorialProgress = new();

    /// <summary>
    /// An id that was never saved yields the default struct, whose IsCompleted is false.
    /// </summary>
    public bool IsCompleted(string tutorialId) => TutorialProgress.GetValueOrDefault(tutorialId).IsCompleted;
}

public record struct TutorialProgress(bool IsCompleted, int NodeId)
{
    public override readonly string ToString() => FormattableString.Invariant($"IsCompleted = {IsCompleted}; NodeId = {NodeId}");
}
