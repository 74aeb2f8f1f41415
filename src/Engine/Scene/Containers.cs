using System.Numerics;

namespace Velmorin.Engine;

public enum Align { Start, Center, End, Stretch }

/// <summary>How a row or column spreads what it has too much.</summary>
public enum Spread { Start, Center, End, Between }

/// <summary>Distances inside a container: left, top, right, bottom.</summary>
public readonly record struct Padding(float Left, float Top, float Right, float Bottom)
{
    public Padding(float all) : this(all, all, all, all)
    {
    }

    public Padding(float horizontal, float vertical) : this(horizontal, vertical, horizontal, vertical)
    {
    }

    public float Across => Left + Right;

    public float Down => Top + Bottom;

    public static implicit operator Padding(float all) => new(all);
}

/// <summary>A node that places its children.</summary>
public abstract class Container : Node
{
    Padding padding;

    public Padding Padding
    {
        get => padding;
        set => SetLayout(ref padding, value);
    }

    protected override bool HasContentSize => true;

    protected override bool ArrangesChildren => true;

    /// <summary>The children that take part.</summary>
    protected List<Node> Placed()
    {
        var placed = new List<Node>(Children.Count);
        foreach (var child in Children)
            if (child is { Active: true, Floats: false }) placed.Add(child);
        return placed;
    }
}

/// <summary>Children one after another, from left to right or from top to bottom.</summary>
public abstract class Line(bool horizontal, float gap, Align align) : Container
{
    float gap = gap;
    Align childAlign = align;
    Spread spread;

    public float Gap
    {
        get => gap;
        set => SetLayout(ref gap, value);
    }

    /// <summary>Place of all children across the line.</summary>
    public Align ChildAlign
    {
        get => childAlign;
        set => SetLayout(ref childAlign, value);
    }

    public Spread Spread
    {
        get => spread;
        set => SetLayout(ref spread, value);
    }

    protected override Vector2 MeasureContent(float maxWidth)
    {
        var inner = maxWidth - Padding.Across;
        float along = 0, across = 0;
        var placed = Placed();
        var widths = horizontal ? Widths(placed, inner) : null;
        for (var i = 0; i < placed.Count; i++)
        {
            var size = placed[i].PreferredSize(widths?[i] ?? inner);
            along += (horizontal ? size.X : size.Y) + (i > 0 ? Gap : 0);
            across = Math.Max(across, horizontal ? size.Y : size.X);
        }
        return horizontal
            ? new(along + Padding.Across, across + Padding.Down)
            : new(across + Padding.Across, along + Padding.Down);
    }

    protected override void ArrangeChildren()
    {
        var placed = Placed();
        if (placed.Count == 0) return;
        var room = Size - new Vector2(Padding.Across, Padding.Down);
        var widths = horizontal ? Widths(placed, room.X) : null;
        var sizes = new Vector2[placed.Count];
        float used = Gap * (placed.Count - 1), grow = 0;
        for (var i = 0; i < placed.Count; i++)
        {
            sizes[i] = placed[i].PreferredSize(widths?[i] ?? room.X);
            used += horizontal ? sizes[i].X : sizes[i].Y;
            grow += placed[i].Grow;
        }
        var left = (horizontal ? room.X : room.Y) - used;
        var at = horizontal ? Padding.Left : Padding.Top;
        var between = Gap;
        if (grow == 0 && left > 0)
        {
            if (Spread == Spread.Center) at += left / 2;
            else if (Spread == Spread.End) at += left;
            else if (Spread == Spread.Between && placed.Count > 1) between += left / (placed.Count - 1);
        }
        for (var i = 0; i < placed.Count; i++)
        {
            var child = placed[i];
            var along = horizontal ? sizes[i].X : sizes[i].Y;
            if (grow > 0 && left > 0) along += left * child.Grow / grow;
            var align = child.AlignSelf ?? ChildAlign;
            var full = horizontal ? room.Y : room.X;
            var across = align == Align.Stretch ? full : Math.Min(horizontal ? sizes[i].Y : sizes[i].X, horizontal ? float.PositiveInfinity : full);
            var offset = align == Align.Center ? (full - across) / 2 : align == Align.End ? full - across : 0;
            if (horizontal) Arrange(child, at, Padding.Top + offset, along, across);
            else Arrange(child, Padding.Left + offset, at, across, along);
            at += along + between;
        }
    }

    /// <summary>
    /// The width that each child of a row may take. When they want more than there is, those that grow give way first,
    /// so that a text beside an icon wraps.
    /// </summary>
    float[]? Widths(List<Node> placed, float room)
    {
        if (float.IsPositiveInfinity(room)) return null;
        var wanted = placed.Select(c => c.PreferredSize().X).ToArray();
        var tooMuch = wanted.Sum() + Gap * (placed.Count - 1) - room;
        if (tooMuch <= 0) return wanted;
        var growing = placed.Select((c, i) => c.Grow > 0 ? wanted[i] : 0).Sum();
        if (growing <= 0) return wanted;
        for (var i = 0; i < wanted.Length; i++)
            if (placed[i].Grow > 0) wanted[i] = Math.Max(0, wanted[i] - tooMuch * wanted[i] / growing);
        return wanted;
    }
}

public class Row(float gap = 0, Align align = Align.Center) : Line(true, gap, align);

public class Column(float gap = 0, Align align = Align.Stretch) : Line(false, gap, align);

/// <summary>Cells of one size in rows, as many as fit or a fixed number. Their texts have one size too.</summary>
public class Grid(float cellWidth, float cellHeight, float gap = 0, int columns = 0) : Container
{
    bool centered, fills;

    /// <summary>Cells of a fixed number of columns get wider until their rows are as wide as the grid.</summary>
    public bool Fills
    {
        get => fills;
        set => SetLayout(ref fills, value);
    }

    /// <summary>Places the rows in the middle of a wider grid.</summary>
    public bool Centered
    {
        get => centered;
        set => SetLayout(ref centered, value);
    }

    int ColumnsIn(float width) => columns > 0
        ? columns
        : Math.Max(1, (int)((width - Padding.Across + gap + 0.01f) / (cellWidth + gap)));

    protected override Vector2 MeasureContent(float maxWidth)
    {
        var count = Placed().Count;
        var perRow = float.IsPositiveInfinity(maxWidth) && columns == 0 ? Math.Max(1, count) : ColumnsIn(maxWidth);
        var (across, rows) = (Math.Min(perRow, count), (count + perRow - 1) / perRow);
        return new(
            Math.Max(0, across * (cellWidth + gap) - gap) + Padding.Across,
            Math.Max(0, rows * (cellHeight + gap) - gap) + Padding.Down);
    }

    protected override void ArrangeChildren()
    {
        var placed = Placed();
        var perRow = ColumnsIn(Size.X);
        var room = Size.X - Padding.Across + gap;
        var width = Fills && !Centered && columns > 0 ? Math.Max(cellWidth, room / columns - gap) : cellWidth;
        for (var i = 0; i < placed.Count; i++)
        {
            var inRow = Math.Min(perRow, placed.Count - i / perRow * perRow);
            var shift = Centered ? (room - inRow * (width + gap)) / 2 : 0;
            Arrange(placed[i], Padding.Left + shift + i % perRow * (width + gap), Padding.Top + i / perRow * (cellHeight + gap), width, cellHeight);
        }
        Label.ShareSizes(placed);
    }
}

/// <summary>Children above one another, each over the whole area; as large as the largest.</summary>
public class Stack : Container
{
    Align childAlign = Align.Stretch;

    /// <summary>Place of children that are smaller than the stack; by default they fill it.</summary>
    public Align ChildAlign
    {
        get => childAlign;
        set => SetLayout(ref childAlign, value);
    }

    protected override Vector2 MeasureContent(float maxWidth)
    {
        var size = Vector2.Zero;
        foreach (var child in Placed()) size = Vector2.Max(size, child.PreferredSize(maxWidth - Padding.Across));
        return size + new Vector2(Padding.Across, Padding.Down);
    }

    protected override void ArrangeChildren()
    {
        var room = Size - new Vector2(Padding.Across, Padding.Down);
        foreach (var child in Placed())
        {
            var align = child.AlignSelf ?? ChildAlign;
            var size = align == Align.Stretch ? room : Vector2.Min(child.PreferredSize(room.X), room);
            var shift = align == Align.Center ? (room - size) / 2 : align == Align.End ? room - size : Vector2.Zero;
            Arrange(child, Padding.Left + shift.X, Padding.Top + shift.Y, size.X, size.Y);
        }
    }
}
