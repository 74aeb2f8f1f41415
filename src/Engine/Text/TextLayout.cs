using SkiaSharp;

namespace Velmorin.Engine;

/// <summary>
/// One text, laid out once and then drawn as often as needed. x grows to the right and y downwards; (0, 0) is the
/// upper left of the first line. Characters are counted as the text's own chars, without tags.
/// </summary>
public sealed partial class TextLayout : IDisposable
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
    readonly bool brokeWord;
    readonly SKPaint paint = new() { IsAntialias = true };
    readonly KeptImage? kept;

    List<Piece> pieces = [];
    int shown = int.MaxValue;

    /// <param name="width">Lines end here; endless for a text of one line.</param>
    /// <param name="height">For <see cref="TextFit.Shrink"/>: the text gets smaller, down to 80 %, until it is at most this high.</param>
    /// <param name="tags">Off for names that players typed.</param>
    /// <param name="mostScale">Smaller than it would have to be, as its neighbours are.</param>
    public TextLayout(FontSet fonts, string text, TextStyle style, float width = float.PositiveInfinity, TextFit fit = TextFit.Wrap,
        float height = float.PositiveInfinity, bool tags = true, float mostScale = 1)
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
            if (fit == TextFit.Shrink) FittingScale = FindScale(width, height, isNameOrNumber: !tags || marked.Text.AsSpan().ContainsAnyInRange('0', '9'));
            scale = Math.Min(FittingScale, mostScale);
            if (fit == TextFit.Shrink || PreferredWidth > width) blockWidth = BreakLines(width / scale, out brokeWord);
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
            kept?.Forget();
            field = value;
        }
    }

    internal KeptImage? Kept => kept;

    public int LineCount => lines.Count;

    public int CharacterCount => marked.Text.Length;

    /// <summary>The text without its tags as its lines stand, without the blanks at their ends.</summary>
    public string DrawnText => string.Join('\n', lines.Select(line => marked.Text[IndexAt(line.First)..IndexAt(line.End)].TrimEnd()));

    /// <summary>False when some character is in none of the fonts: then a sign stands in its place.</summary>
    public bool HasAllCharacters => !glyphs.Exists(g => g is { Font: not null, Id: 0 });

    /// <summary>True when a word was longer than a line, and goes on in the next.</summary>
    public bool BrokeWord => brokeWord;

    /// <summary>1, or less when the text was made smaller.</summary>
    public float Scale => scale;

    /// <summary>At which it would fit by itself.</summary>
    public float FittingScale { get; } = 1;

    float LineHeight => style.LineHeight > 0 ? style.LineHeight : (font.Ascent + font.Descent) * style.Size;

    /// <summary>Draws the text with its upper left at a point.</summary>
    /// <param name="visible">How many characters are shown.</param>
    public void Draw(Canvas canvas, float x, float y, int visible = int.MaxValue)
    {
        Show(Math.Max(visible, 0));
        if (pieces.Count == 0) return;
        if (kept is not null) kept.Draw(canvas, x, y, InkBounds());
        else Paint(canvas.Skia, x, y, canvas.Alpha);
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
        kept?.Dispose();
        Forget(pieces);
        pieces = [];
        paint.Dispose();
    }

    int IndexAt(int glyph) => glyph < glyphs.Count ? glyphs[glyph].Index : marked.Text.Length;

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
}
