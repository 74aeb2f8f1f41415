namespace Velmorin.Engine;

// Since when the player has been able to see a node, and so to mean it.
public partial class Node
{
    /// <summary>Any fainter, and nobody sees it.</summary>
    const float Faint = 0.3f;

    double cameIntoSight = double.NegativeInfinity;
    double wentOutOfSight = double.NegativeInfinity;

    /// <summary>
    /// What the node is about, where that changes while it stays: the id of a row's offer, the question of a window. With another one
    /// it has only just come into sight, and its buttons are others than those that were there.
    /// </summary>
    public object? Subject
    {
        get;
        set
        {
            if (Equals(field, value)) return;
            field = value;
            MarkSight(comes: true);
        }
    }

    internal object? SubjectAbove
    {
        get
        {
            for (var node = this; node is not null; node = node.parent)
                if (node.Subject is { } subject) return subject;
            return null;
        }
    }

    /// <summary>When it last came into sight, by the time of <see cref="PressPurpose.Now"/>; null while it can't be seen.</summary>
    internal double? SeenSince
    {
        get
        {
            var since = double.NegativeInfinity;
            for (var node = this; node is not null; node = node.parent)
            {
                if (node.alpha < Faint) return null;
                since = Math.Max(since, node.cameIntoSight);
            }
            return since;
        }
    }

    void MarkSight(bool comes)
    {
        // What is there before the first frame was always there.
        if (game is null || game.Input.SightTime is not (> 0 and var now)) return;
        if (!comes) wentOutOfSight = now;
        // Gone and back within a frame, as when a list is filled anew: nobody has missed it.
        else if (now > wentOutOfSight) cameIntoSight = now;
    }
}
