/*
 * Decides whether a tap gets an answer, and which one. React checks the pause, lets Pick draw a
 * phrase by weight, and remembers phrase and time for the next tap; Clear forgets both.
 */
namespace Velmorin.Client.Features;

/// <summary>Picks what is said after a tap.</summary>
public sealed class InteractiveSceneReactionPresenter(GameUi ui, CharacterPhraseBubble bubble)
{
    static readonly TimeSpan cooldown = TimeSpan.FromSeconds(1);

    readonly Random random = new();
    string? lastReactionPhrase;
    DateTime lastReactionTime;

    public void React(InteractiveSceneRuntime.TapData tap)
    {
        // The finishing tap is let through even within the pause.
        if (!tap.IsFinishTap && ui.Player.Now - lastReactionTime < cooldown) return;
        // With nothing fitting to say, phrase and time stay as they were, so the next tap isn't
        // held back by this one.
        if (Pick(tap, lastReactionPhrase, random.NextSingle()) is not { } phrase) return;
        (lastReactionPhrase, lastReactionTime) = (phrase, ui.Player.Now);
        var text = ui.Localization.GetTranslation(phrase).WithNameOf(ui.Player);
        bubble.Life.Start(() => bubble.ShowText(text));
    }

    public void Clear()
    {
        bubble.InstantHide();
        (lastReactionPhrase, lastReactionTime) = (null, DateTime.MinValue);
    }

    /// <summary>Not the same phrase twice, unless there is no other. Each counts one more than its weight.</summary>
    /// <param name="chance">0 to 1.</param>
    public static string? Pick(InteractiveSceneRuntime.TapData tap, string? lastPhrase, float chance)
    {
        var candidates = tap.Reactions?.FindAll(reaction => reaction.Conditions.All(condition => condition.Holds(tap))) ?? [];
        // FindAll made a new list, so removing from it leaves the pose's own reactions whole.
        if (candidates.Count > 1 && candidates.Find(reaction => reaction.PhraseKey == lastPhrase) is { } repeated) candidates.Remove(repeated);
        // Weights 1 and 3 count as 2 and 4, together 6. A chance of 0.25 gives 1.5, which falls to
        // the first; 0.5 gives 3, which falls to the second.
        var left = chance * candidates.Sum(reaction => reaction.Weight + 1);
        foreach (var reaction in candidates)
        {
            left -= reaction.Weight + 1;
            if (left <= 0) return reaction.PhraseKey;
        }
        // Catches a remainder left by rounding; without candidates it gives null.
        return candidates.LastOrDefault()?.PhraseKey;
    }
}
