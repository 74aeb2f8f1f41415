using SkiaSharp;

namespace Velmorin.Engine;

/// <summary>A colour, or a gradient of two or three. Compares by value.</summary>
/// <param name="Angle">Direction in degrees, clockwise: 180 runs downwards, 90 to the right.</param>
/// <param name="MiddleAt">Place of the middle colour, 0 to 1.</param>
public readonly record struct Fill(SKColor From, SKColor To, float Angle = 180, SKColor? Middle = null, float MiddleAt = 0.5f)
{
    /// <summary>Runs from the middle outwards to the nearer border: glows, lit tiles.</summary>
    public bool FromCenter { get; init; }

    public bool IsPlain => From == To && Middle is null;

    public bool IsOpaque => From.Alpha == 255 && To.Alpha == 255 && Middle is null or { Alpha: 255 };

    public static implicit operator Fill(SKColor color) => new(color, color);

    /// <summary>Sets a paint's colour or shader; whoever calls this disposes the shader.</summary>
    public SKShader? Apply(SKPaint paint, SKRect area)
    {
        paint.Shader = null;
        paint.Color = From;
        if (IsPlain) return null;
        paint.Color = SKColors.Black;
        SKColor[] colors = Middle is { } middle ? [From, middle, To] : [From, To];
        float[]? places = Middle is null ? null : [0, MiddleAt, 1];
        if (FromCenter)
        {
            var radius = Math.Max(Math.Min(area.Width, area.Height) / 2, 0.01f);
            return paint.Shader = SKShader.CreateRadialGradient(new SKPoint(area.MidX, area.MidY), radius, colors, places, SKShaderTileMode.Clamp);
        }
        var (sin, cos) = MathF.SinCos(Angle * MathF.PI / 180);
        // Long enough that the corners have the outer colours.
        var half = (Math.Abs(area.Width * sin) + Math.Abs(area.Height * cos)) / 2;
        var start = new SKPoint(area.MidX - sin * half, area.MidY + cos * half);
        var end = new SKPoint(area.MidX + sin * half, area.MidY - cos * half);
        return paint.Shader = SKShader.CreateLinearGradient(start, end, colors, places, SKShaderTileMode.Clamp);
    }
}
