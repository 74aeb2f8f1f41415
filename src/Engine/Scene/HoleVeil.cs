/*
 * Lays one colour over the node's area and leaves openings in it that are read from the material.
 * The openings are worked out pixel by pixel into one image just large enough to hold them, which
 * Draw reuses and surrounds with four plain strips. A change of material or colour drops that
 * image, and Draw itself notices another size in pixels; either way it is painted again at the
 * next drawing. PaintHoles collects the holes, lets Cut thin a byte map of cover for each, and
 * turns the map into pixels through a table of shades.
 */
using System.Numerics;
using System.Runtime.InteropServices;
using SkiaSharp;

namespace Velmorin.Engine;

/// <summary>
/// Darkens its area but for soft-edged holes: up to eight circles and eight rounded rectangles. Centres run from 0 to 1,
/// from the lower left corner; all lengths are pixels. "_Circles" holds x, y, radius and feather, "_RectsCW" x, y, half
/// width and half height, "_RectParams" corner radius and feather; "_CircleVis" and "_RectVis" say how open each one is.
/// </summary>
public class HoleVeil(SKColor color) : EffectNode
{
    /// <summary>
    /// In pixels from the upper left corner. A circle has a corner as large as its half size, so
    /// that the formula in Cut serves both shapes.
    /// </summary>
    readonly record struct Hole(Vector2 Center, Vector2 HalfSize, float Corner, float Feather, float Openness);

    SKColor color = color;
    SKImage? holes;
    /// <summary>
    /// In pixels of the image, not canvas units, and meaningful only while holes is not null.
    /// </summary>
    SKRectI holesArea;
    Vector2 paintedSize;

    public SKColor Color
    {
        get => color;
        set
        {
            if (color == value) return;
            color = value;
            // The colour is painted into the image, so drawing again without dropping it would
            // show the old one around the holes' edges.
            MaterialChanged();
        }
    }

    protected override void MaterialChanged()
    {
        Forget();
        Invalidate();
    }

    protected override void OnDestroyed() => Forget();

    protected override void Draw(Canvas canvas)
    {
        var pixels = Size * canvas.PixelScale;
        // Centres are shares of the size, so another size moves the holes. Without an open hole
        // the image stays null, and the material is read at each drawing.
        if (holes is null || paintedSize != pixels)
        {
            Forget();
            PaintHoles(pixels);
            paintedSize = pixels;
        }
        // The image covers only the holes; all around them one plain colour is cheaper.
        var area = new SKRect(0, 0, Size.X, Size.Y);
        if (holes is null)
        {
            canvas.Skia.DrawRect(area, canvas.Solid(color));
            return;
        }
        var scale = 1 / canvas.PixelScale;
        var inner = new SKRect(holesArea.Left * scale, holesArea.Top * scale, holesArea.Right * scale, holesArea.Bottom * scale);
        // A clip that leaves out a part would need a GPU program of its own.
        DrawPart(new(0, 0, area.Right, inner.Top));
        DrawPart(new(0, inner.Top, inner.Left, inner.Bottom));
        DrawPart(new(inner.Right, inner.Top, area.Right, inner.Bottom));
        DrawPart(new(0, inner.Bottom, area.Right, area.Bottom));
        Images.Draw(canvas.Skia, holes, inner.Left, inner.Top, canvas.PixelScale, canvas.Faded());

        void DrawPart(SKRect part)
        {
            canvas.Skia.Save();
            canvas.Skia.ClipRect(part);
            canvas.Skia.DrawRect(area, canvas.Solid(color));
            canvas.Skia.Restore();
        }
    }

    void Forget()
    {
        holes?.Dispose();
        holes = null;
    }

    List<Hole> ReadHoles(Vector2 size)
    {
        var found = new List<Hole>();
        var (circles, circleVis) = (Material.GetVectors("_Circles"), Material.GetNumbers("_CircleVis"));
        for (var i = 0; i < Math.Min((int)Material.GetNumber("_CircleCount"), circles.Count); i++)
        {
            var c = circles[i];
            found.Add(new Hole(Place(c), new Vector2(c.Z), c.Z, c.W, circleVis[i]));
        }
        var (rects, parameters, rectVis) = (Material.GetVectors("_RectsCW"), Material.GetVectors("_RectParams"), Material.GetNumbers("_RectVis"));
        for (var i = 0; i < Math.Min((int)Material.GetNumber("_RectCount"), rects.Count); i++)
        {
            var r = rects[i];
            // A corner larger than the smaller half side would make the straight part in Cut
            // negative.
            found.Add(new Hole(Place(r), new Vector2(r.Z, r.W), Math.Min(parameters[i].X, Math.Min(r.Z, r.W)), parameters[i].Y, rectVis[i]));
        }
        // Closed holes would only enlarge the image.
        found.RemoveAll(hole => hole.Openness <= 0);
        return found;

        // The material counts y upwards, the image downwards: 0.25 in a height of 400 lands at
        // 300.
        Vector2 Place(Vector4 hole) => new Vector2(hole.X, 1 - hole.Y) * size;
    }

    void PaintHoles(Vector2 size)
    {
        var open = ReadHoles(size);
        var all = SKRectI.Empty;
        foreach (var hole in open)
        {
            var bounds = Bounds(hole);
            if (all.IsEmpty) all = bounds;
            else all.Union(bounds);
        }
        all = SKRectI.Intersect(all, new SKRectI(0, 0, (int)MathF.Ceiling(size.X), (int)MathF.Ceiling(size.Y)));
        if (all.Width <= 0 || all.Height <= 0) return;

        // 255 is the full veil, 0 a clear view.
        var cover = new byte[all.Width * all.Height];
        Array.Fill(cover, (byte)255);
        foreach (var hole in open) Cut(cover, all, hole);

        // Colours are premultiplied, as the bitmap expects: alpha 128 at cover 128 gives 64.25,
        // stored as 64, and a red of 255 becomes 64 too.
        var shades = new uint[256];
        for (var i = 0; i < 256; i++)
        {
            var alpha = color.Alpha * i / 255f;
            shades[i] = ((uint)(alpha + 0.5f) << 24) | (Part(color.Red, alpha) << 16) | (Part(color.Green, alpha) << 8) | Part(color.Blue, alpha);
        }
        var info = new SKImageInfo(all.Width, all.Height, SKColorType.Bgra8888, SKAlphaType.Premul);
        using var bitmap = new SKBitmap(info);
        var pixels = MemoryMarshal.Cast<byte, uint>(bitmap.GetPixelSpan());
        for (var i = 0; i < cover.Length; i++) pixels[i] = shades[cover[i]];
        // FromBitmap can share the pixels of an immutable bitmap instead of copying them, so all
        // writing must be done by now.
        bitmap.SetImmutable();
        holes = SKImage.FromBitmap(bitmap);
        holesArea = all;

        static uint Part(byte value, float alpha) => (uint)(value * alpha / 255 + 0.5f);
    }

    static SKRectI Bounds(Hole hole)
    {
        var reach = hole.HalfSize + new Vector2(hole.Feather);
        var (low, high) = (hole.Center - reach, hole.Center + reach);
        return new SKRectI((int)MathF.Floor(low.X), (int)MathF.Floor(low.Y), (int)MathF.Ceiling(high.X), (int)MathF.Ceiling(high.Y));
    }

    /// <summary>Takes the hole out of the cover: wholly inside it, then less and less over its feather.</summary>
    static void Cut(byte[] cover, SKRectI all, Hole hole)
    {
        var area = SKRectI.Intersect(Bounds(hole), all);
        var straight = hole.HalfSize - new Vector2(hole.Corner);
        for (var y = area.Top; y < area.Bottom; y++)
        {
            var dy = Math.Max(MathF.Abs(y + 0.5f - hole.Center.Y) - straight.Y, 0);
            for (var x = area.Left; x < area.Right; x++)
            {
                var dx = Math.Max(MathF.Abs(x + 0.5f - hole.Center.X) - straight.X, 0);
                var outside = MathF.Sqrt(dx * dx + dy * dy) - hole.Corner;
                // The lower limit of 1 prevents a division by zero. At 10 pixels outside with a
                // feather of 20, t is 0.5, the smooth curve also gives 0.5, and a fully open hole
                // turns 255 into 128.
                var t = 1 - Math.Clamp(outside / Math.Max(hole.Feather, 1), 0, 1);
                var left = 1 - t * t * (3 - 2 * t) * Math.Min(hole.Openness, 1);
                ref var pixel = ref cover[(y - all.Top) * all.Width + x - all.Left];
                // Overlapping holes multiply: two that each leave half take 255 to 128 and then to
                // 64.
                pixel = (byte)(pixel * left + 0.5f);
            }
        }
    }
}
