using System.Numerics;
using SkiaSharp;

namespace Velmorin.Engine;

/// <summary>
/// A text. It is as large as its lines when nobody gives it a size, and wraps at the width that it gets. Laid out anew
/// only when the text, its style, its width or the language has changed.
/// </summary>
public class Label(TextStyle style, string text = "") : Node
{
    TextLayout? layout;
    (float Width, float Height) room;
    string? language;
    TextStyle style = style;
    string text = text;
    TextFit fit;
    bool tags = true;
    float mostScale = 1;
    SKColor? color;
    int visibleCharacters = int.MaxValue;
    Align verticalAlign = Align.Center;

    /// <summary>A word that begins with "#" is a key: the label shows what the player's language has for it.</summary>
    public string Text
    {
        get => text;
        set => Change(ref text, value ?? "");
    }

    public TextStyle Style
    {
        get => style;
        set => Change(ref style, value);
    }

    public TextFit Fit
    {
        get => fit;
        set => Change(ref fit, value);
    }

    /// <summary>Off for names that players typed: then angle brackets are text, and "#" begins no key.</summary>
    public bool Tags
    {
        get => tags;
        set => Change(ref tags, value);
    }

    /// <summary>
    /// For cells that stand together and have their sizes: lays them out, and those of their texts that may shrink and have one style
    /// also get one size, that of the smallest.
    /// </summary>
    public static void ShareSizes(IReadOnlyList<Node> cells)
    {
        var labels = new List<Label>();
        foreach (var cell in cells) Collect(cell, labels);
        // One that was made as small as its neighbours no longer tells how small it has to be by itself.
        foreach (var label in labels) label.Change(ref label.mostScale, 1);
        foreach (var cell in cells) cell.LayoutNow();
        foreach (var alike in labels.GroupBy(label => label.style with { LineHeight = 0 }))
        {
            // One long number makes itself small, not all others.
            var scale = Math.Max(TextStyle.SmallestFit, alike.Min(label => label.LaidOut().FittingScale));
            foreach (var label in alike) label.Change(ref label.mostScale, scale);
        }
    }

    static void Collect(Node node, List<Label> labels)
    {
        if (!node.Active) return;
        if (node is Label { Fit: TextFit.Shrink, Tags: true, Text.Length: > 0 } label) labels.Add(label);
        foreach (var child in node.Children) Collect(child, labels);
    }

    /// <summary>Another colour than the style's.</summary>
    public SKColor? Color
    {
        get => color;
        set => Look(ref color, value);
    }

    /// <summary>How many characters are shown: 0 hides all, a number beyond the text shows all. The lines stay as they are.</summary>
    public int VisibleCharacters
    {
        get => visibleCharacters;
        set => Look(ref visibleCharacters, value);
    }

    /// <summary>Place of the lines in a rectangle that is higher.</summary>
    public Align VerticalAlign
    {
        get => verticalAlign;
        set => Look(ref verticalAlign, value);
    }

    /// <summary>Characters of the text without its tags.</summary>
    public int CharacterCount => LaidOut().CharacterCount;

    /// <summary>The width at which no line wraps.</summary>
    public float PreferredWidth => LaidOut().PreferredWidth;

    /// <summary>The height of all lines at the present width.</summary>
    public float PreferredHeight => LaidOut().Height;

    /// <summary>The lines as they are drawn.</summary>
    public TextLayout LaidOut() => LaidOut(
        Size.X > 0 ? Size.X : float.PositiveInfinity,
        Size.Y > 0 && fit == TextFit.Shrink ? Size.Y : float.PositiveInfinity);

    protected override bool HasContentSize => true;

    protected override Vector2 MeasureContent(float maxWidth)
    {
        var lines = LaidOut(maxWidth, float.PositiveInfinity);
        // Rounded up, so that the same text fits when it comes back with this width.
        return new(MathF.Ceiling(lines.Width), MathF.Ceiling(lines.Height));
    }

    protected override SKRect DrawnArea
    {
        get
        {
            if (text.Length == 0) return SKRect.Empty;
            var lines = LaidOut();
            // Low lines let accents and descenders stand out.
            var ink = SKRect.Inflate(lines.InkBounds(), 0, style.Size * 0.3f);
            ink.Offset(CornerOf(lines));
            return ink;
        }
    }

    protected override void Draw(Canvas canvas)
    {
        if (text.Length == 0 || visibleCharacters <= 0) return;
        var lines = LaidOut();
        lines.Color = color ?? style.Color;
        var corner = CornerOf(lines);
        lines.Draw(canvas, corner.X, corner.Y, visibleCharacters);
    }

    /// <summary>Where the lines stand in the rectangle, from its upper left corner.</summary>
    public SKPoint CornerOf(TextLayout lines) => new(
        style.Align switch
        {
            TextAlign.Center => (Size.X - lines.Width) / 2,
            TextAlign.Right => Size.X - lines.Width,
            _ => 0,
        },
        verticalAlign switch
        {
            Align.Center => (Size.Y - lines.Height) / 2,
            Align.End => Size.Y - lines.Height,
            _ => 0,
        });

    protected override void OnDestroyed() => Forget();

    internal bool HasImage => layout?.Kept is { IsPainted: true };

    internal void ForgetImage() => layout?.Kept?.Forget();

    TextLayout LaidOut(float width, float height)
    {
        if (layout is not null && language == Game.Fonts.Language && (room == (width, height) || FitsAsItIs(width, height))) return layout;
        Forget();
        language = Game.Fonts.Language;
        room = (width, height);
        var isKey = tags && text.StartsWith('#') && !text.Contains(' ');
        var shown = isKey ? Game.Translate(text) : text;
        return layout = new TextLayout(Game.Fonts, shown, style, width, fit, height, tags, mostScale);
    }

    /// <summary>
    /// Lines stay the same in any smaller room that still holds them, and those that neither wrapped nor shrank also in
    /// any larger one. So measuring and drawing share one layout.
    /// </summary>
    bool FitsAsItIs(float width, float height)
    {
        if (layout!.Width > width || layout.Height > height) return false;
        return (width <= room.Width && height <= room.Height) || (layout.FittingScale == 1 && layout.PreferredWidth <= room.Width);
    }

    void Change<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value)) return;
        field = value;
        Forget();
        MarkLayout();
    }

    void Forget()
    {
        layout?.Dispose();
        layout = null;
    }
}
