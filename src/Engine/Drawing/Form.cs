using SkiaSharp;

namespace Velmorin.Engine;

/// <summary>The outline of a shape, fitted into any rectangle. Forms compare by value, so that equal shapes share one image.</summary>
public abstract record Form
{
    public static readonly Form Rectangle = new Rounded(0);

    /// <summary>Round ends, whatever the size; a circle in a square.</summary>
    public static readonly Form Pill = new Rounded(float.MaxValue);

    public static readonly Form Ellipse = new Oval();

    protected abstract void AddTo(SKPathBuilder path, SKRect area);

    public SKPath Path(SKRect area)
    {
        using var builder = new SKPathBuilder();
        AddTo(builder, area);
        return builder.Detach();
    }

    /// <summary>The same form with its border so much further inside.</summary>
    public virtual SKPath Path(SKRect area, float inset)
    {
        var whole = Path(area);
        if (inset <= 0) return whole;
        using var line = new SKPaint { Style = SKPaintStyle.Stroke, StrokeWidth = 2 * inset, StrokeJoin = SKStrokeJoin.Miter, StrokeMiter = 10 };
        using var border = line.GetFillPath(whole);
        if (border is null || whole.Op(border, SKPathOp.Difference) is not { } inner) return whole;
        whole.Dispose();
        return inner;
    }

    protected static void AddPolygon(SKPathBuilder path, ReadOnlySpan<SKPoint> points)
    {
        path.MoveTo(points[0]);
        foreach (var point in points[1..]) path.LineTo(point);
        path.Close();
    }

    sealed record Oval : Form
    {
        protected override void AddTo(SKPathBuilder path, SKRect area) => path.AddOval(area);

        public override SKPath Path(SKRect area, float inset) => Path(SKRect.Inflate(area, -inset, -inset));
    }
}

/// <summary>A rectangle with round corners; each radius is at most half of the shorter side.</summary>
public sealed record Rounded(float TopLeft, float TopRight, float BottomRight, float BottomLeft) : Form
{
    public Rounded(float radius) : this(radius, radius, radius, radius)
    {
    }

    internal float Largest => Math.Max(Math.Max(TopLeft, TopRight), Math.Max(BottomLeft, BottomRight));

    public bool IsEven => TopLeft == TopRight && TopRight == BottomRight && BottomRight == BottomLeft;

    /// <summary>Round at the top only, as the head of a window.</summary>
    public static Rounded Top(float radius) => new(radius, radius, 0, 0);

    public static Rounded Bottom(float radius) => new(0, 0, radius, radius);

    protected override void AddTo(SKPathBuilder path, SKRect area)
    {
        var most = Math.Min(area.Width, area.Height) / 2;
        using var rect = new SKRoundRect();
        rect.SetRectRadii(area, [Corner(TopLeft), Corner(TopRight), Corner(BottomRight), Corner(BottomLeft)]);
        path.AddRoundRect(rect);

        SKPoint Corner(float radius) => new(Math.Min(radius, most), Math.Min(radius, most));
    }

    public override SKPath Path(SKRect area, float inset)
    {
        var most = Math.Min(area.Width, area.Height) / 2;
        return new Rounded(Inner(TopLeft), Inner(TopRight), Inner(BottomRight), Inner(BottomLeft)).Path(SKRect.Inflate(area, -inset, -inset));

        float Inner(float radius) => Math.Max(Math.Min(radius, most) - inset, 0);
    }
}

/// <summary>A star with its first point up. <paramref name="Depth"/> is the inner radius as a share of the outer.</summary>
public sealed record Star(int Points = 5, float Depth = 0.45f) : Form
{
    protected override void AddTo(SKPathBuilder path, SKRect area)
    {
        var corners = new SKPoint[Points * 2];
        for (var i = 0; i < corners.Length; i++)
        {
            var (sin, cos) = MathF.SinCos(MathF.PI * i / Points);
            var radius = i % 2 == 0 ? 1 : Depth;
            corners[i] = new SKPoint(area.MidX + sin * radius * area.Width / 2, area.MidY - cos * radius * area.Height / 2);
        }
        AddPolygon(path, corners);
    }
}

/// <summary>A speech bubble or tooltip: a rounded rectangle whose pointer takes the lowest part of the area.</summary>
/// <param name="PointerAt">Middle of the pointer, from the left.</param>
public sealed record Bubble(float Radius, float PointerAt, float PointerWidth = 36, float PointerHeight = 19, bool PointsUp = false) : Form
{
    protected override void AddTo(SKPathBuilder path, SKRect area)
    {
        var (left, right) = (area.Left, area.Right);
        var (tip, far) = PointsUp ? (area.Top, area.Bottom) : (area.Bottom, area.Top);
        var near = PointsUp ? tip + PointerHeight : tip - PointerHeight;
        var r = Math.Min(Radius, Math.Min(area.Width, area.Height - PointerHeight) / 2);
        var down = Math.Sign(near - far) * r;
        var (x, half) = (left + PointerAt, PointerWidth / 2);

        path.MoveTo(left + r, far);
        path.LineTo(right - r, far);
        path.QuadTo(right, far, right, far + down);
        path.LineTo(right, near - down);
        path.QuadTo(right, near, right - r, near);
        path.LineTo(x + half, near);
        path.LineTo(x, tip);
        path.LineTo(x - half, near);
        path.LineTo(left + r, near);
        path.QuadTo(left, near, left, near - down);
        path.LineTo(left, far + down);
        path.QuadTo(left, far, left + r, far);
        path.Close();
    }
}

/// <summary>A ribbon with notched ends.</summary>
public sealed record Ribbon(float Notch) : Form
{
    protected override void AddTo(SKPathBuilder path, SKRect area)
    {
        AddPolygon(path,
        [
            new(area.Left, area.Top), new(area.Right, area.Top), new(area.Right - Notch, area.MidY),
            new(area.Right, area.Bottom), new(area.Left, area.Bottom), new(area.Left + Notch, area.MidY),
        ]);
    }
}

/// <summary>A polygon with equal sides, its first corner up unless turned: six corners make the tile of a honeycomb.</summary>
/// <param name="Turn">Degrees, clockwise.</param>
public sealed record Polygon(int Corners, float Turn = 0) : Form
{
    protected override void AddTo(SKPathBuilder path, SKRect area)
    {
        var corners = new SKPoint[Corners];
        for (var i = 0; i < Corners; i++)
        {
            var (sin, cos) = MathF.SinCos(MathF.Tau * i / Corners + Turn * MathF.PI / 180);
            corners[i] = new SKPoint(area.MidX + sin * area.Width / 2, area.MidY - cos * area.Height / 2);
        }
        AddPolygon(path, corners);
    }
}
