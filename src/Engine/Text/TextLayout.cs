using SkiaSharp;
using Velmorin.Engine.Drawing;

namespace Velmorin.Engine.Text;

/// <summary>
/// One text, laid out once and then drawn as often as needed. x grows to the right and y downwards; (0, 0) is the
/// upper left of the first line. Characters are counted as the text's own chars, without tags.
/// </summary>
public sealed class TextLayout : IDisposable
{
    readonly record struct Glyph(ushort Id, int Index, float Advance, float OffsetX, float OffsetY, FontFile? Font, SKImage? Picture)
    {
        public bool EndsLine => Font is null && Picture is null;
    }

    readonly record struct Line(int First, int End, float Width);

    readonly record struct Piece(SKTextBlob? Blob, SKColor? Color, SKImage? Picture, SKRect Area);

    readonly TextStyle style;
    readonly FontSet fonts;
    readonly FontFile font;
    readonly MarkedText marked;
    readonly List<Glyph> glyphs = [];
    readonly List<Line> lines = [];
    readonly float blockWidth;
    readonly float scale = 1;
    readonly SKPaint paint = new() { IsAntialias = true };
    readonly KeptImage? kept;

    List<Piece> pieces = [];
    int shown = int.MaxValue;

    /// <param name="width">Lines end here; endless for a text of one line.</param>
    /// <param name="height">For <see cref="TextFit.Shrink"/>: the text gets smaller, down to 80 %, until it is at most this high.</param>
    /// <param name="tags">Off for names that players typed.</param>
    public TextLayout(FontSet fonts, string text, TextStyle style, float width = float.PositiveInfinity, TextFit fit = TextFit.Wrap,
        float height = float.PositiveInfinity, bool tags = true)
    {
        this.style = style;
        this.fonts = fonts;
        Color = style.Color;
        marked = tags ? MarkedText.Parse(text) : MarkedText.Plain(text);
        lock (fonts.Gate)
        {
            font = fonts.Get(style.Font);
            Shape();
            PreferredWidth = BreakLines(float.PositiveInfinity, out _);
            blockWidth = PreferredWidth;
            if (fit == TextFit.Shrink) scale = FindScale(width, height);
            if (PreferredWidth * scale > width) blockWidth = BreakLines(width / scale, out _);
            Width = blockWidth * scale;
            Height = lines.Count * LineHeight * scale;
            pieces = MakePieces(int.MaxValue);
        }
        if (style.Strokes.Count > 0 || style.Shadow is not null || style.ColorBelow is not null) kept = new KeptImage(PaintAll);
    }

    /// <summary>The longest line as it is drawn. Shorter lines stand beside it as the style's alignment says.</summary>
    public float Width { get; }

    public float Height { get; }

    /// <summary>The longest line's width when lines end only where the text says so, at full size.</summary>
    public float PreferredWidth { get; }

    /// <summary>The colour where no tag gives another: the style's, unless set.</summary>
    public SKColor Color
    {
        get;
        set
        {
            if (field == value) return;
            field = value;
            kept?.Forget();
        }
    }

    public int LineCount => lines.Count;

    public int CharacterCount => marked.Text.Length;

    /// <summary>The text without its tags as its lines stand, without the blanks at their ends.</summary>
    public string DrawnText => string.Join('\n', lines.Select(line => marked.Text[IndexAt(line.First)..IndexAt(line.End)].TrimEnd()));

    /// <summary>False when some character is in none of the fonts: then a sign stands in its place.</summary>
    public bool HasAllCharacters => !glyphs.Exists(g => g is { Font: not null, Id: 0 });

    /// <summary>1, or less when the text was made smaller to fit.</summary>
    public float Scale => scale;

    float LineHeight => style.LineHeight > 0 ? style.LineHeight : (font.Ascent + font.Descent) * style.Size;

    /// <summary>Draws the text with its upper left at a point.</summary>
    /// <param name="visible">How many characters are shown.</param>
    /// <param name="density">Pixels a canvas unit, for texts that are kept as an image.</param>
    public void Draw(SKCanvas canvas, float x, float y, float opacity = 1, int visible = int.MaxValue, float density = 1)
    {
        if (opacity <= 0) return;
        Show(Math.Max(visible, 0));
        if (pieces.Count == 0) return;
        if (kept is not null) kept.Draw(canvas, x, y, InkBounds(), density, opacity);
        else Paint(canvas, x, y, opacity);
    }

    /// <summary>Where a character starts: the upper end of a caret before it.</summary>
    public SKPoint PositionOf(int index)
    {
        for (var i = 0; i < lines.Count; i++)
        {
            if (i < lines.Count - 1 && index >= IndexAt(lines[i + 1].First)) continue;
            var x = LineStart(lines[i]);
            for (var g = lines[i].First; g < lines[i].End && glyphs[g].Index < index; g++) x += glyphs[g].Advance;
            return new SKPoint(x * scale, i * LineHeight * scale);
        }
        return default;
    }

    /// <summary>The character whose start is nearest to a point: where a tap puts the caret.</summary>
    public int IndexNear(SKPoint point)
    {
        if (lines.Count == 0) return 0;
        var line = lines[Math.Clamp((int)(point.Y / (LineHeight * scale)), 0, lines.Count - 1)];
        var x = LineStart(line) * scale;
        for (var g = line.First; g < line.End; g++)
        {
            if (glyphs[g].EndsLine || point.X < x + glyphs[g].Advance * scale / 2) return glyphs[g].Index;
            x += glyphs[g].Advance * scale;
        }
        return IndexAt(line.End);
    }

    public void Dispose()
    {
        Forget(pieces);
        pieces = [];
        kept?.Dispose();
        paint.Dispose();
    }

    int IndexAt(int glyph) => glyph < glyphs.Count ? glyphs[glyph].Index : marked.Text.Length;

    void Shape()
    {
        var text = marked.Text;
        var span = 0;
        for (var i = 0; i < text.Length;)
        {
            while (span < marked.Spans.Count && marked.Spans[span].Start <= i) span++;
            var fixedWidth = span == 0 ? 0 : marked.Spans[span - 1].CharacterWidth * style.Size;
            if (text[i] == '\n')
            {
                glyphs.Add(new Glyph(0, i++, 0, 0, 0, null, null));
                continue;
            }
            if (text[i] == MarkedText.PictureMark && marked.Pictures.Find(p => p.Index == i) is { Name: not null } named)
            {
                if (fonts.Pictures?.Invoke(named.Name) is { } picture)
                {
                    var width = picture.Width * LetterHeight / picture.Height;
                    glyphs.Add(new Glyph(0, i, width + style.LetterSpacing, 0, 0, null, picture));
                }
                i++;
                continue;
            }
            var end = EndOfRun(i, out var runFont);
            // A fixed width starts and ends with its tag, whatever the fonts do.
            if (span < marked.Spans.Count && (fixedWidth > 0 || marked.Spans[span].CharacterWidth > 0)) end = Math.Min(end, marked.Spans[span].Start);
            AddRun(runFont, i, end, fixedWidth);
            i = end;
        }
    }

    /// <summary>Pictures in a text are as high as a line's letters from top to foot.</summary>
    float LetterHeight => (font.Ascent + font.Descent) * style.Size * 0.9f;

    int EndOfRun(int start, out FontFile runFont)
    {
        var text = marked.Text;
        runFont = font;
        var i = start;
        while (i < text.Length && text[i] is not ('\n' or MarkedText.PictureMark))
        {
            var length = char.IsHighSurrogate(text[i]) && i + 1 < text.Length && char.IsLowSurrogate(text[i + 1]) ? 2 : 1;
            // Blanks stay with what stands before them.
            if (i == start || !LineBreaks.IsBlank(text[i]))
            {
                var character = length == 2 ? char.ConvertToUtf32(text[i], text[i + 1]) : text[i];
                var next = fonts.FontFor(font, character, IsWidePunctuation(i));
                if (i > start && next != runFont) return i;
                runFont = next;
            }
            i += length;
        }
        return i;
    }

    /// <summary>Quotation marks and dots that both fonts have: beside ideographs they belong to the wide ones.</summary>
    bool IsWidePunctuation(int i)
    {
        var text = marked.Text;
        if (!fonts.HasWidePunctuation || !"“”‘’…—·".Contains(text[i])) return false;
        return (i > 0 && LineBreaks.IsIdeographic(text[i - 1])) || (i + 1 < text.Length && LineBreaks.IsIdeographic(text[i + 1]))
            || (i > 0 && text[i - 1] == text[i] && IsWidePunctuation(i - 1));
    }

    void AddRun(FontFile runFont, int start, int end, float fixedWidth)
    {
        var (infos, positions) = fonts.Shape(runFont, marked.Text, start, end - start);
        for (var g = 0; g < infos.Length; g++)
        {
            var advance = runFont.Length(positions[g].XAdvance) * style.Size;
            var offset = runFont.Length(positions[g].XOffset) * style.Size;
            var closes = g + 1 == infos.Length || infos[g + 1].Cluster != infos[g].Cluster;
            if (fixedWidth > 0 && closes)
            {
                offset += (fixedWidth - advance) / 2;
                advance = fixedWidth;
            }
            if (closes) advance += style.LetterSpacing;
            glyphs.Add(new Glyph((ushort)infos[g].Codepoint, (int)infos[g].Cluster, advance, offset, runFont.Length(positions[g].YOffset) * style.Size, runFont, null));
        }
    }

    /// <summary>
    /// The largest size, from 100 % down to 80 %, at which the text needs no more lines than it has itself; when there is
    /// none, the largest at which it fits with more lines and without a broken word.
    /// </summary>
    float FindScale(float width, float height)
    {
        var inOneLine = Math.Min(width / PreferredWidth, height / (lines.Count * LineHeight));
        if (inOneLine >= TextStyle.SmallestFit) return Math.Min(inOneLine, 1);
        for (var percent = 100; percent > TextStyle.SmallestFit * 100; percent--)
        {
            BreakLines(width * 100 / percent, out var brokeWord);
            if (!brokeWord && lines.Count * LineHeight * percent / 100 <= height) return percent / 100f;
        }
        return TextStyle.SmallestFit;
    }

    /// <summary>Cuts the glyphs into lines and gives the longest one's width. Blanks at a line's end take no room.</summary>
    float BreakLines(float width, out bool brokeWord)
    {
        lines.Clear();
        brokeWord = false;
        var longest = 0f;
        var first = 0;
        var x = 0f; // where the next glyph starts
        var ink = 0f; // where the last one that is no blank ends
        var (breakAt, inkAtBreak) = (0, 0f);
        for (var g = 0; g < glyphs.Count; g++)
        {
            var glyph = glyphs[g];
            if (glyph.EndsLine)
            {
                End(g + 1, ink);
                continue;
            }
            var c = marked.Text[glyph.Index];
            var startsCharacter = g > first && glyph.Index != glyphs[g - 1].Index;
            if (startsCharacter && LineBreaks.Before(marked.Text, glyph.Index)) (breakAt, inkAtBreak) = (g, ink);
            if (!LineBreaks.IsBlank(c) && x + glyph.Advance - style.LetterSpacing > width + 0.01f && g > first && (breakAt > first || startsCharacter))
            {
                // A word that is longer than the line is cut where the line ends.
                if (breakAt <= first)
                {
                    (breakAt, inkAtBreak) = (g, ink);
                    brokeWord = true;
                }
                g = breakAt;
                End(g, inkAtBreak);
                g--;
                continue;
            }
            x += glyph.Advance;
            if (!LineBreaks.IsBlank(c)) ink = x - style.LetterSpacing;
        }
        End(glyphs.Count, ink);
        return longest;

        void End(int end, float lineWidth)
        {
            lines.Add(new Line(first, end, lineWidth));
            longest = Math.Max(longest, lineWidth);
            first = breakAt = end;
            x = ink = 0;
        }
    }

    float LineStart(Line line) => style.Align switch
    {
        TextAlign.Center => (blockWidth - line.Width) / 2,
        TextAlign.Right => blockWidth - line.Width,
        _ => 0,
    };

    float Baseline(int line)
    {
        // One font decides for the whole text, so that lines with other scripts don't jump.
        var letters = (font.Ascent + font.Descent) * style.Size;
        return (line * LineHeight + (LineHeight - letters) / 2 + font.Ascent * style.Size) * scale;
    }

    /// <summary>Brings the drawn pieces to a number of visible characters.</summary>
    void Show(int visible)
    {
        if (visible >= marked.Text.Length) visible = int.MaxValue;
        if (visible == shown) return;
        var old = pieces;
        lock (fonts.Gate) pieces = MakePieces(visible);
        Forget(old);
        shown = visible;
        kept?.Forget();
    }

    static void Forget(List<Piece> pieces)
    {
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
                    Finish();
                    color = marked.Spans[span - 1].Color;
                }
                if (glyph.Picture is { } picture)
                {
                    var top = baseline - (font.CapHeight * style.Size + LetterHeight) / 2 * scale;
                    made.Add(new Piece(null, null, picture, SKRect.Create(x, top, (glyph.Advance - style.LetterSpacing) * scale, LetterHeight * scale)));
                }
                else
                {
                    if (waiting.Count > 0 && waiting[0].Glyph.Font != glyph.Font) AddWaiting();
                    waiting.Add((glyph, new SKPoint(x + glyph.OffsetX * scale, baseline - glyph.OffsetY * scale)));
                }
                x += glyph.Advance * scale;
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
            if (builder.Build() is { } blob) made.Add(new Piece(blob, color, null, default));
        }
    }

    SKRect InkBounds()
    {
        var room = style.Size * 0.3f;
        foreach (var stroke in style.Strokes) room = Math.Max(room, stroke.Width / 2 + Math.Abs(stroke.Down) + 1);
        if (style.Shadow is { } shadow) room = Math.Max(room, shadow.Blur * 1.5f + Math.Abs(shadow.Down));
        return new SKRect(-room, -room, Width + room, Height + room);
    }

    void PaintAll(SKCanvas canvas)
    {
        if (style.Shadow is { } shadow)
        {
            using var blur = shadow.Blur > 0 ? SKMaskFilter.CreateBlur(SKBlurStyle.Normal, shadow.Blur / 2) : null;
            paint.MaskFilter = blur;
            PaintSolid(canvas, 0, shadow.Down, shadow.Color);
            paint.MaskFilter = null;
        }
        paint.Style = SKPaintStyle.Stroke;
        paint.StrokeJoin = SKStrokeJoin.Round;
        for (var i = style.Strokes.Count - 1; i >= 0; i--)
        {
            paint.StrokeWidth = style.Strokes[i].Width * scale;
            PaintSolid(canvas, 0, style.Strokes[i].Down, style.Strokes[i].Color);
        }
        paint.Style = SKPaintStyle.Fill;
        Paint(canvas, 0, 0, 1);
    }

    void Paint(SKCanvas canvas, float x, float y, float opacity)
    {
        if (style.Edge is { } edge) PaintSolid(canvas, x, y + edge.Down, Faded(edge.Color, opacity));
        using var gradient = style.ColorBelow is { } below
            ? SKShader.CreateLinearGradient(new SKPoint(0, Baseline(0) - font.CapHeight * style.Size * scale), new SKPoint(0, Baseline(lines.Count - 1)),
                [Color, below], SKShaderTileMode.Clamp)
            : null;
        foreach (var piece in pieces)
        {
            paint.Color = Faded(piece.Color ?? Color, opacity);
            paint.Shader = piece.Color is null ? gradient : null;
            if (piece.Blob is not null) canvas.DrawText(piece.Blob, x, y, paint);
            else if (piece.Picture is null) canvas.DrawRect(Moved(piece.Area, x, y), paint);
            else canvas.DrawImage(piece.Picture, Moved(piece.Area, x, y), Sampling.Smooth, paint);
        }
        paint.Shader = null;
    }

    void PaintSolid(SKCanvas canvas, float x, float y, SKColor color)
    {
        paint.Color = color;
        foreach (var piece in pieces)
        {
            if (piece.Blob is not null) canvas.DrawText(piece.Blob, x, y, paint);
            else if (piece.Picture is null) canvas.DrawRect(Moved(piece.Area, x, y), paint);
        }
    }

    static SKRect Moved(SKRect area, float x, float y) => SKRect.Create(area.Left + x, area.Top + y, area.Width, area.Height);

    static SKColor Faded(SKColor color, float opacity) => opacity >= 1 ? color : color.WithAlpha((byte)(color.Alpha * opacity + 0.5f));
}
