/*
 * Turns the broken lines into pieces (text blobs, rectangles, pictures) and paints them. Draw
 * first calls Show, which remakes the pieces only when the number of visible characters has
 * changed; the painting methods then go through that list. Styles with strokes, a shadow or a
 * second colour go through PaintAll, which stacks the layers at (0, 0) for the kept image, while
 * other styles are painted straight onto the canvas by Paint. All share one paint object, so each
 * method relies on the style and shader left in it.
 */
using SkiaSharp;

namespace Velmorin.Engine;

// From lines to what is drawn.
public partial class TextLayout
{
    /// <summary>Brings the drawn pieces to a number of visible characters.</summary>
    void Show(int visible)
    {
        // Numbers that show the whole text become one value, so going between them rebuilds
        // nothing: with 12 characters, 12 and 500 both count as int.MaxValue.
        if (visible >= marked.Text.Length) visible = int.MaxValue;
        if (visible == shown) return;
        kept?.Forget();
        var old = pieces;
        // AddWaiting sets size and slant on the font file's drawer, which other layouts of the
        // same FontSet use too, hence the lock.
        lock (fonts.Gate) pieces = MakePieces(visible);
        Forget(old);
        shown = visible;
    }

    static void Forget(List<Piece> pieces)
    {
        // Pictures stay alive, because the glyphs still hold them for the next MakePieces.
        foreach (var piece in pieces) piece.Blob?.Dispose();
    }

    /// <summary>One blob for each colour, or a rectangle, or a picture.</summary>
    List<Piece> MakePieces(int visible)
    {
        var made = new List<Piece>();
        using var builder = new SKTextBlobBuilder();
        SKColor? color = null;
        var waiting = new List<(Glyph Glyph, SKPoint Place)>();
        var span = 0;
        for (var l = 0; l < lines.Count; l++)
        {
            var line = lines[l];
            var start = LineStart(line) * scale;
            var (x, baseline, ink) = (start, Baseline(l), start);
            for (var g = line.First; g < line.End && glyphs[g].Index < visible; g++)
            {
                var glyph = glyphs[g];
                if (glyph.EndsLine) break;
                var before = span;
                while (span < marked.Spans.Count && marked.Spans[span].Start <= glyph.Index) span++;
                if (span != before && marked.Spans[span - 1].Color != color)
                {
                    // Finish gives the waiting letters the old colour, so it must run before the
                    // change. A tag that changes only the character width starts no new blob.
                    Finish();
                    color = marked.Spans[span - 1].Color;
                }
                if (glyph.Picture is { } picture)
                {
                    // Centres the picture on half the capitals' height: with capitals of 28 and a
                    // picture of 48 it reaches from 38 above the baseline to 10 below.
                    var top = baseline - (font.CapHeight * style.Size + LetterHeight) / 2 * scale;
                    made.Add(new Piece(null, null, picture, SKRect.Create(x, top, (glyph.Advance - style.LetterSpacing) * scale, LetterHeight * scale)));
                }
                else
                {
                    if (waiting.Count > 0 && waiting[0].Glyph.Font != glyph.Font) AddWaiting();
                    waiting.Add((glyph, new SKPoint(x + glyph.OffsetX * scale, baseline - glyph.OffsetY * scale)));
                }
                x += glyph.Advance * scale;
                // The underline ends here, so blanks at the line's end and the last letter's
                // spacing stay without one.
                if (!LineBreaks.IsBlank(marked.Text[glyph.Index])) ink = x - style.LetterSpacing * scale;
            }
            if (style.Underline && ink > start)
            {
                var thickness = Math.Max(1, style.Size * scale * 0.07f);
                made.Add(new Piece(null, color, null, SKRect.Create(start, baseline + style.Size * scale * 0.12f, ink - start, thickness)));
            }
        }
        Finish();
        return made;

        void AddWaiting()
        {
            if (waiting.Count == 0) return;
            var drawer = waiting[0].Glyph.Font!.Drawer;
            drawer.Size = style.Size * scale;
            // Negative leans right, since y grows downwards: a slant of 20 gives -0.2, which moves
            // a point 10 above the baseline by 2.
            drawer.SkewX = style.Slant * -0.01f;
            var run = builder.AllocatePositionedRun(drawer, waiting.Count);
            for (var i = 0; i < waiting.Count; i++)
            {
                run.Glyphs[i] = waiting[i].Glyph.Id;
                run.Positions[i] = waiting[i].Place;
            }
            waiting.Clear();
        }

        void Finish()
        {
            AddWaiting();
            // Build gives null when no run was added, so two colour changes in a row leave no
            // empty piece.
            if (builder.Build() is { } blob) made.Add(new Piece(blob, color, null, default));
        }
    }

    internal SKRect InkBounds()
    {
        var room = style.Size * 0.3f;
        foreach (var stroke in style.Strokes) room = Math.Max(room, stroke.Width / 2 + Math.Abs(stroke.Down) + 1);
        // Three sigmas of the blur: 8 has a sigma of 4 and needs 12.
        if (style.Shadow is { } shadow) room = Math.Max(room, shadow.Blur * 1.5f + Math.Abs(shadow.Down));
        return new SKRect(-room, -room, Width + room, Height + room);
    }

    void PaintAll(SKCanvas canvas)
    {
        if (style.Shadow is { } shadow)
        {
            using var blur = shadow.Blur > 0 ? SKImageFilter.CreateBlur(shadow.Blur / 2, shadow.Blur / 2) : null;
            PaintAsOne(canvas, shadow.Color, shadow.Down, blur);
        }
        paint.Style = SKPaintStyle.Stroke;
        paint.StrokeJoin = SKStrokeJoin.Round;
        // Outermost first, so that each inner stroke covers the middle of the wider one.
        for (var i = style.Strokes.Count - 1; i >= 0; i--)
        {
            paint.StrokeWidth = style.Strokes[i].Width * scale;
            PaintAsOne(canvas, style.Strokes[i].Color, style.Strokes[i].Down);
        }
        // The next PaintAll draws its shadow with this style before setting any.
        paint.Style = SKPaintStyle.Fill;
        Paint(canvas, 0, 0, 1);
    }

    void Paint(SKCanvas canvas, float x, float y, float opacity)
    {
        if (style.Edge is { } edge) PaintSolid(canvas, x, y + edge.Down, Faded(edge.Color, opacity));
        // One gradient spans all lines. Its points leave out x and y, which are 0 here because a
        // style with ColorBelow is painted through PaintAll.
        using var gradient = style.ColorBelow is { } below
            ? SKShader.CreateLinearGradient(new SKPoint(0, Baseline(0) - font.Ascent * style.Size * scale), new SKPoint(0, Baseline(lines.Count - 1) + font.Descent * style.Size * scale),
                [Color, below], SKShaderTileMode.Clamp)
            : null;
        foreach (var piece in pieces)
        {
            // Pieces without a tag's colour look it up now, so a new Color needs no new pieces.
            paint.Color = Faded(piece.Color ?? Color, opacity);
            paint.Shader = piece.Color is null ? gradient : null;
            if (piece.Blob is not null) canvas.DrawText(piece.Blob, x, y, paint);
            else if (piece.Picture is null) canvas.DrawRect(Moved(piece.Area, x, y), paint);
            else canvas.DrawImage(piece.Picture, Moved(piece.Area, x, y), Sampling.Smooth, paint);
        }
        // The gradient is disposed on return, and PaintSolid needs plain colour.
        paint.Shader = null;
    }

    /// <summary>Letters touch each other when they are stroked or blurred: a translucent colour must not show that.</summary>
    void PaintAsOne(SKCanvas canvas, SKColor color, float down, SKImageFilter? filter = null)
    {
        // The letters are drawn opaque into the layer, and Restore applies blur and opacity once:
        // at half opacity, an overlap stays at half instead of reaching three quarters.
        using var layer = new SKPaint { Color = color, ImageFilter = filter };
        canvas.SaveLayer(layer);
        PaintSolid(canvas, 0, down, color.WithAlpha(255));
        canvas.Restore();
    }

    void PaintSolid(SKCanvas canvas, float x, float y, SKColor color)
    {
        paint.Color = color;
        foreach (var piece in pieces)
        {
            // Pictures are passed over, so they get no edge, stroke or shadow.
            if (piece.Blob is not null) canvas.DrawText(piece.Blob, x, y, paint);
            else if (piece.Picture is null) canvas.DrawRect(Moved(piece.Area, x, y), paint);
        }
    }

    static SKRect Moved(SKRect area, float x, float y) => SKRect.Create(area.Left + x, area.Top + y, area.Width, area.Height);

    static SKColor Faded(SKColor color, float opacity) => opacity >= 1 ? color : color.WithAlpha((byte)(color.Alpha * opacity + 0.5f));
}
