namespace Velmorin.Client.Ui;

/// <summary>How a pointer stands at a thing: the arrow on the first side where it hides no word and no way out, the rings where they cross none.</summary>
sealed class PointerPlace
{
    const float LeastGap = 26, LargestGap = 140;
    const float SmallestRing = 24, LargestRing = 84, LeastSpread = 24;

    /// <summary>Less than the height of a small word.</summary>
    const float Grain = 14;

    /// <summary>The best first: from above, from below, from a corner, from a side; and smaller where it is narrow.</summary>
    static readonly (float Angle, float Size)[] stands =
    [
        .. from size in (float[])[1, 0.75f]
           from angle in (float[])[0, 180, -45, 45, -135, 135, -90, 90]
           select (angle, size),
    ];

    readonly Node? thing;
    readonly Vector2 point;
    readonly List<SKRect> words = [];
    readonly List<SKRect> neighbours = [];

    /// <param name="thing">Null when only a place on the screen is meant.</param>
    /// <param name="point">On the canvas.</param>
    public PointerPlace(Node? thing, Vector2 point)
    {
        (this.thing, this.point) = (thing, point);
        if (thing?.FindAbove<UIWindowBase>() is { } window) FindWords(window);

        var hidden = stands.Select(stand => 2 * HiddenBy(stand) + (SeemsToMeanAnother(stand.Angle) ? 1 : 0)).ToList();
        Rank = hidden.IndexOf(hidden.Min());
        (Angle, Size) = stands[Rank];
        (Side, Gap) = (SideOf(Angle), GapOn(SideOf(Angle)));
        Rings = FindRings();
    }

    /// <summary>0 where nothing is in the way.</summary>
    public int Rank { get; }

    /// <summary>How far the arrow is turned from pointing down.</summary>
    public float Angle { get; }

    public float Size { get; }

    /// <summary>Where the arrow stands, seen from the point, and how far off.</summary>
    public Vector2 Side { get; }

    /// <inheritdoc cref="Side"/>
    public float Gap { get; }

    /// <summary>The radius with which a ring comes, and with which it has gone.</summary>
    public (float From, float To) Rings { get; }

    (float From, float To) FindRings()
    {
        var room = words.Select(word => Vector2.Distance(point, Vector2.Clamp(point, new(word.Left, word.Top), new(word.Right, word.Bottom)))).DefaultIfEmpty(LargestRing).Min();
        if (thing is null || room >= SmallestRing) return (SmallestRing, Math.Clamp(room - Grain, SmallestRing + Grain, LargestRing));
        // On a word: at its end they are small, and around its middle they lie around the whole thing.
        if (Vector2.Distance(point, thing.ToCanvas(thing.Size / 2)) > thing.Size.Y) return (Grain / 2, SmallestRing);
        var around = Math.Min(Math.Max(thing.Size.X, thing.Size.Y) / 2, LargestRing);
        return (around, around + LeastSpread);
    }

    /// <summary>How much of the arrow would lie over words, or out of the screen.</summary>
    int HiddenBy((float Angle, float Size) stand)
    {
        var side = SideOf(stand.Angle);
        var (ahead, aside) = (side * stand.Size, new Vector2(side.Y, -side.X) * stand.Size);
        var tip = point + side * GapOn(side);
        var hidden = 0;
        for (var along = 0f; along <= PointerView.ArrowHeight + PointerView.Bob; along += Grain)
        {
            for (var across = -PointerView.ArrowWidth / 2; across <= PointerView.ArrowWidth / 2; across += Grain)
            {
                var at = tip + ahead * along + aside * across;
                if (at != Vector2.Clamp(at, default, Game.CanvasSize) || words.Exists(word => word.Contains(at.X, at.Y))) hidden++;
            }
        }
        return hidden;
    }

    /// <summary>At a corner the arrow can stand as near to another button.</summary>
    bool SeemsToMeanAnother(float angle)
    {
        const float near = LeastGap + PointerView.Bob;
        var tip = point + SideOf(angle) * GapOn(SideOf(angle));
        return angle % 90 != 0 && neighbours.Exists(button => SKRect.Inflate(button, near, near).Contains(tip.X, tip.Y));
    }

    /// <summary>From the point to the thing's edge, but never so far that the arrow seems to mean something else.</summary>
    float GapOn(Vector2 side)
    {
        if (thing is null) return LeastGap;
        var (low, high) = (point - thing.ToCanvas(default), thing.ToCanvas(thing.Size) - point);
        var edge = Vector2.Max(Vector2.One, new(side.X < 0 ? low.X : high.X, side.Y < 0 ? low.Y : high.Y)) / Vector2.Abs(side);
        var gap = Math.Min(edge.X, edge.Y);
        // A wide button has room between its words and its end.
        if (gap > LargestGap && edge.X < edge.Y) gap = 0;
        return Math.Clamp(gap, LeastGap, LargestGap);
    }

    void FindWords(Node node)
    {
        // A window that is only coming has its words already.
        if (!node.Active || node is NotificationDot || node is { Alpha: 0 } and not IWindowFrame) return;
        if (node is Label { Text.Length: > 0 } label)
        {
            var lines = label.LaidOut();
            var corner = label.CornerOf(lines);
            words.Add(AreaOf(label, new(corner.X, label.Size.Y - corner.Y - lines.Height), new(corner.X + lines.Width, label.Size.Y - corner.Y)));
        }
        // Not the one that the pointer means, nor the one that lies all around a panel and closes it.
        else if (node is UIButton button && AreaOf(node, default, node.Size) is var area && !area.Contains(point.X, point.Y)) (button.IsWayOut ? words : neighbours).Add(area);
        // Between two tabs it would seem to mean one of them.
        else if (node is MainTabBar && thing?.FindAbove<MainTabBar>() != node)
        {
            words.Add(AreaOf(node, default, node.Size));
            return;
        }
        foreach (var child in node.Children) FindWords(child);
    }

    static SKRect AreaOf(Node node, Vector2 low, Vector2 high)
    {
        (low, high) = (node.ToCanvas(low), node.ToCanvas(high));
        return new(low.X, low.Y, high.X, high.Y);
    }

    static Vector2 SideOf(float angle) => new(-MathF.Sin(angle * MathF.PI / 180), MathF.Cos(angle * MathF.PI / 180));
}
