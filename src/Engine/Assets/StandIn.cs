using SkiaSharp;

namespace Velmorin.Engine;

/// <summary>Drawn for an address whose picture doesn't exist yet: a card with its name, so that every scene plays before its art is there.</summary>
public static class StandIn
{
    const int Size = 256;
    const string Font = "fonts/Nunito-800.ttf";

    public static SKImage Draw(string address, ContentFolder content)
    {
        using var surface = Images.NewSurface(Size, Size);
        using var paint = new SKPaint { IsAntialias = true, Color = new SKColor(0xFF, 0xF1, 0xDA) };
        var canvas = surface.Canvas;
        canvas.Clear();
        canvas.DrawRoundRect(new SKRect(4, 4, Size - 4, Size - 4), 28, 28, paint);
        (paint.Style, paint.StrokeWidth, paint.Color) = (SKPaintStyle.Stroke, 8, new SKColor(0x1F, 0x7A, 0x8C));
        canvas.DrawRoundRect(new SKRect(8, 8, Size - 8, Size - 8), 24, 24, paint);
        using var typeface = content.Has(Font) ? SKTypeface.FromFile(content.PathOf(Font)) : SKTypeface.Default;
        using var font = new SKFont(typeface, 30);
        paint.Style = SKPaintStyle.Fill;
        var lines = Lines(address, font);
        for (var i = 0; i < lines.Count; i++)
            canvas.DrawText(lines[i], Size / 2, Size / 2 + 10 + (i - (lines.Count - 1) / 2f) * 36, SKTextAlign.Center, font, paint);
        return surface.Snapshot();
    }

    /// <summary>Breaks after underscores and dashes.</summary>
    static List<string> Lines(string address, SKFont font)
    {
        List<string> lines = [""];
        var start = 0;
        for (var i = 0; i < address.Length; i++)
        {
            if (address[i] is not ('_' or '-') && i < address.Length - 1) continue;
            var word = address[start..(i + 1)];
            start = i + 1;
            if (font.MeasureText(lines[^1] + word) > Size - 40 && lines[^1].Length > 0) lines.Add(word);
            else lines[^1] += word;
        }
        return lines;
    }
}
