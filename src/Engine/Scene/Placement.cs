using System.Numerics;

namespace Velmorin.Engine;

/// <summary>The usual places in one word each, for layouts. Distances count inwards from the named edge.</summary>
public static class Placement
{
    /// <summary>As a drawing has it: distance from the parent's upper left corner, and the size if one is given.</summary>
    public static T At<T>(this T node, float left, float top, float? width = null, float? height = null) where T : Node =>
        node.Put(new(0, 1), new(left, -top), width, height);

    public static T AtTopRight<T>(this T node, float right, float top, float? width = null, float? height = null) where T : Node =>
        node.Put(new(1, 1), new(-right, -top), width, height);

    public static T AtTop<T>(this T node, float top, float? width = null, float? height = null) where T : Node =>
        node.Put(new(0.5f, 1), new(0, -top), width, height);

    public static T AtBottom<T>(this T node, float bottom, float? width = null, float? height = null) where T : Node =>
        node.Put(new(0.5f, 0), new(0, bottom), width, height);

    public static T AtBottomLeft<T>(this T node, float left, float bottom, float? width = null, float? height = null) where T : Node =>
        node.Put(new(0, 0), new(left, bottom), width, height);

    public static T AtBottomRight<T>(this T node, float right, float bottom, float? width = null, float? height = null) where T : Node =>
        node.Put(new(1, 0), new(-right, bottom), width, height);

    /// <summary>In the middle of the parent, moved to the right and upwards.</summary>
    public static T AtCenter<T>(this T node, float right = 0, float up = 0, float? width = null, float? height = null) where T : Node =>
        node.Put(new(0.5f), new(right, up), width, height);

    /// <summary>Over the whole parent, less a margin.</summary>
    public static T Fill<T>(this T node, Padding margin = default) where T : Node
    {
        node.AnchorMin = Vector2.Zero;
        node.AnchorMax = Vector2.One;
        node.Pivot = new(0.5f);
        node.SizeOffset = new(-margin.Across, -margin.Down);
        node.Position = new((margin.Left - margin.Right) / 2, (margin.Bottom - margin.Top) / 2);
        return node;
    }

    /// <summary>Along the upper edge.</summary>
    public static T FillTop<T>(this T node, float height, float top = 0, float margin = 0) where T : Node => node.Strip(1, height, -top, margin);

    /// <summary>Along the lower edge.</summary>
    public static T FillBottom<T>(this T node, float height, float bottom = 0, float margin = 0) where T : Node => node.Strip(0, height, bottom, margin);

    public static T Sized<T>(this T node, float width, float height) where T : Node
    {
        (node.Width, node.Height) = (width, height);
        return node;
    }

    public static T Padded<T>(this T container, Padding padding) where T : Container
    {
        container.Padding = padding;
        return container;
    }

    /// <summary>Where the children of a row or column stand when there is too much room.</summary>
    public static T Spreading<T>(this T line, Spread spread) where T : Line
    {
        line.Spread = spread;
        return line;
    }

    /// <summary>Takes its share of the room that a row or column has left.</summary>
    public static T Growing<T>(this T node, float share = 1) where T : Node
    {
        node.Grow = share;
        return node;
    }

    /// <summary>In the middle across a row or column, whatever the others do.</summary>
    public static T Centered<T>(this T node) where T : Node
    {
        node.AlignSelf = Align.Center;
        return node;
    }

    /// <summary>Hides what reaches out of the node.</summary>
    public static T Clipped<T>(this T node, float radius = 0) where T : Node
    {
        (node.Clip, node.ClipRadius) = (true, radius);
        return node;
    }

    /// <summary>Stays where it was put also inside a row, column or grid.</summary>
    public static T Floating<T>(this T node) where T : Node
    {
        node.Floats = true;
        return node;
    }

    public static T Named<T>(this T node, string name) where T : Node
    {
        node.Name = name;
        return node;
    }

    static T Put<T>(this T node, Vector2 corner, Vector2 position, float? width, float? height) where T : Node
    {
        node.AnchorMin = node.AnchorMax = node.Pivot = corner;
        node.Position = position;
        if (width is { } w) node.Width = w;
        if (height is { } h) node.Height = h;
        return node;
    }

    static T Strip<T>(this T node, float edge, float height, float y, float margin) where T : Node
    {
        node.AnchorMin = new(0, edge);
        node.AnchorMax = new(1, edge);
        node.Pivot = new(0.5f, edge);
        node.Position = new(0, y);
        node.Height = height;
        node.SizeOffset = new(-2 * margin, height);
        return node;
    }
}
