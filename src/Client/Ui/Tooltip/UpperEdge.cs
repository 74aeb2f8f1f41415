namespace Velmorin.Client.Ui;

/// <summary>Finds room along the upper edge of the screen for something that comes over any window.</summary>
public static class UpperEdge
{
    const float Step = 20;

    /// <summary>How far to the right of the middle a box of that size hides least of the titles, counters and buttons in sight.</summary>
    public static float FreestPlace(UIWindowBase top, Vector2 size)
    {
        List<(float Left, float Right)> taken = [];
        foreach (var window in top.Parent!.Children.Reverse().Where(window => window.Active))
        {
            Collect(window, Game.CanvasSize.Y - size.Y, taken);
            // What lies behind these cannot be read anyway.
            if (window.Find<Veil>() is not null || window.Find<Backdrop>() is not null) break;
        }

        var steps = Math.Max(0, (int)((Game.CanvasSize.X - size.X) / 2 / Step));
        return Enumerable.Range(-steps, 2 * steps + 1).Select(step => step * Step).MinBy(aside => (MathF.Round(Hidden(aside) / Step), Math.Abs(aside)));

        float Hidden(float aside)
        {
            var left = (Game.CanvasSize.X - size.X) / 2 + aside;
            return taken.Sum(span => Math.Max(0, Math.Min(span.Right, left + size.X) - Math.Max(span.Left, left)));
        }
    }

    static void Collect(Node node, float above, List<(float Left, float Right)> taken)
    {
        // What is dragged, such as the town, passes under anything.
        if (!node.Active || node.Takes(PointerUse.Drag)) return;
        if (node is TitleRibbon or TopBar or ScreenHead or Label { Text.Length: > 0 } or UIButton { Size.Y: < 300 })
        {
            var (from, to) = (node.ToCanvas(Vector2.Zero), node.ToCanvas(node.Size));
            if (to.Y <= above) return;
            // A title is as wide as its panel, its letters are not.
            if (node is Label label) taken.Add(LettersOf(label, from.X));
            else taken.Add((from.X, to.X));
            return;
        }
        foreach (var child in node.Children) Collect(child, above, taken);
    }

    static (float Left, float Right) LettersOf(Label label, float left)
    {
        var lines = label.LaidOut();
        left += label.CornerOf(lines).X;
        return (left, left + lines.Width);
    }
}
