using SkiaSharp;

namespace Velmorin.Engine.Drawing;

/// <summary>The outline of a shape, fitted into any rectangle. Forms compare by value, so that equal shapes share one image.</summary>
public abstract record Form
{
    public static readonly Form Rectangle = new Rounded(0);

    /// <summary>Round ends, whatever the size; a circle in a square.</summary>
    public static readonly Form Pill = new Rounded(float.MaxValue);

    public static readonly Form Ellipse = new Oval();

    /// <param name="inset">Draws the same form so much further inside.</param>
    public abstract void AddTo(SKPathBuilder path, SKRect area, float inset = 0);

    public SKPath Path(SKRect area, float inset = 0)
    {
        using var builder = new SKPathBuilder();
        AddTo(builder, area, inset);
        return builder.Detach();
    }

    protected static SKRect Inside(SKRect area, float inset) => SKRect.Inflate(area, -inset, -inset);

    protected static void AddPolygon(SKPathBuilder path, ReadOnlySpan<SKPoint> points)
    {
        path.MoveTo(points[0]);
        foreach (var point in points[1..]) path.LineTo(point);
        path.Close();
    }

    sealed record Oval : Form
    {
        public override void AddTo(SKPathBuilder path, SKRect area, float inset = 0) => path.AddOval(Inside(area, inset));
    }
}

/// <summary>A rectangle with round corners; each radius is at most half of the shorter side.</summary>
public sealed record Rounded(float TopLeft, float TopRight, float BottomRight, float BottomLeft) : Form
{
    public Rounded(float radius) : this(radius, radius, radius, radius)
    {
    }

    public bool IsEven => TopLeft == TopRight && TopRight == BottomRight && BottomRight == BottomLeft;

    /// <summary>Round at the top only, as the head of a window.</summary>
    public static Rounded Top(float radius) => new(radius, radius, 0, 0);

    public static Rounded Bottom(float radius) => new(0, 0, radius, radius);

    public override void AddTo(SKPathBuilder path, SKRect area, float inset = 0)
    {
        var most = Math.Min(area.Width, area.Height) / 2;
        var inner = Inside(area, inset);
        using var rect = new SKRoundRect();
        rect.SetRectRadii(inner, [Corner(TopLeft), Corner(TopRight), Corner(BottomRight), Corner(BottomLeft)]);
        path.AddRoundRect(rect);

        SKPoint Corner(float radius)
        {
            var r = Math.Max(Math.Min(radius, most) - inset, 0);
            return new SKPoint(r, r);
        }
    }
}

/// <summary>A star with its first point up. <paramref name="Depth"/> is the inner radius as a share of the outer.</summary>
public sealed record Star(int Points = 5, float Depth = 0.45f) : Form
{
    public override void AddTo(SKPathBuilder path, SKRect area, float inset = 0)
    {
        var corners = new SKPoint[Points * 2];
        for (var i = 0; i < corners.Length; i++)
        {
            var (sin, cos) = MathF.SinCos(MathF.PI * i / Points);
            var radius = i % 2 == 0 ? 1 : Depth;
            corners[i] = new SKPoint(area.MidX + sin * radius * (area.Width / 2 - inset), area.MidY - cos * radius * (area.Height / 2 - inset));
        }
        AddPolygon(path, corners);
    }
}

/// <summary>A speech bubble or tooltip: a rounded rectangle whose pointer takes the lowest part of the area.</summary>
/// <param name="PointerAt">Middle of the pointer, from the left.</param>
public sealed record Bubble(float Radius, float PointerAt, float PointerWidth = 36, float PointerHeight = 19, bool PointsUp = false) : Form
{
    public override void AddTo(SKPathBuilder path, SKRect area, float inset = 0)
    {
        var (left, right) = (area.Left + inset, area.Right - inset);
        var tip = PointsUp ? area.Top + inset * 1.4f : area.Bottom - inset * 1.4f;
        var far = PointsUp ? area.Bottom - inset : area.Top + inset;
        var near = PointsUp ? area.Top + PointerHeight + inset : area.Bottom - PointerHeight - inset;
        var r = Math.Max(Radius - inset, 0.01f);
        var down = Math.Sign(near - far) * r;
        var (x, half) = (area.Left + PointerAt, PointerWidth / 2 - inset * 0.4f);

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
    public override void AddTo(SKPathBuilder path, SKRect area, float inset = 0)
    {
        var a = Inside(area, inset);
        AddPolygon(path,
        [
            new(a.Left, a.Top), new(a.Right, a.Top), new(a.Right - Notch, a.MidY),
            new(a.Right, a.Bottom), new(a.Left, a.Bottom), new(a.Left + Notch, a.MidY),
        ]);
    }
}
