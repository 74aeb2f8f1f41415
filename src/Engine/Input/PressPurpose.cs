using System.Numerics;

namespace Velmorin.Engine;

/// <summary>
/// One press, one purpose. The second press of a double click means the control that the first one went to, and a press on what has
/// only just come into sight was meant for what was there before: such a press goes to nobody. A key is a place of its own.
/// </summary>
sealed class PressPurpose(double doubleClickSeconds)
{
    /// <summary>Nobody answers sooner to what they see.</summary>
    const double ReactionSeconds = 0.25;

    /// <summary>In a frame that takes longer, the player sees nothing new.</summary>
    const double LongestFrame = 0.1;

    /// <summary>A hand stays within this during a double click.</summary>
    const float SamePlace = 32;

    /// <summary>The last press that a control took.</summary>
    (Key Key, Vector2 Place, double Time, Node? Control, object? Subject) last;

    /// <summary>Seconds that the player has had to look at the screen.</summary>
    public double Now { get; private set; }

    /// <summary>How many quick presses in a row the last one has made.</summary>
    public int Clicks { get; private set; }

    public void Advance(double frameSeconds) => Now += Math.Min(frameSeconds, LongestFrame);

    /// <summary>Whether a press there, or of that key, is meant for the control.</summary>
    public bool IsFor(Node control, Key key, Vector2 place)
    {
        if (control.SeenSince is not { } seen) return false;
        return IsSamePlace(key, place) && !IsLast(control) ? Now - Math.Max(seen, last.Time) >= doubleClickSeconds : Now - seen >= ReactionSeconds;
    }

    /// <summary>The same, and the control takes it.</summary>
    public bool Takes(Node control, Key key, Vector2 place)
    {
        if (!IsFor(control, key, place)) return false;
        var isQuick = IsSamePlace(key, place) && IsLast(control) && Now - last.Time < doubleClickSeconds;
        Clicks = isQuick ? Clicks + 1 : 1;
        last = (key, place, Now, control, control.SubjectAbove);
        return true;
    }

    /// <summary>The last press became a drag: it was no click.</summary>
    public void Forget() => last = default;

    bool IsSamePlace(Key key, Vector2 place) => last.Control is not null && key == last.Key && Vector2.Distance(place, last.Place) <= SamePlace;

    bool IsLast(Node control) => control == last.Control && Equals(control.SubjectAbove, last.Subject);
}
