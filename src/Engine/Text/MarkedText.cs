using System.Globalization;
using SkiaSharp;

namespace Velmorin.Engine;

/// <summary>
/// A text without its tags, and what the tags said: colour, fixed character width, pictures. A tag that is never
/// closed holds to the end, a stray closing tag says nothing, and anything else in angle brackets is text.
/// </summary>
internal sealed class MarkedText
{
    /// <summary>Stands in the text where a picture goes.</summary>
    public const char PictureMark = '￼';

    public required string Text { get; init; }

    /// <summary>From which character on a look holds; in order, empty for a text without tags.</summary>
    public List<(int Start, SKColor? Color, float CharacterWidth)> Spans { get; } = [];

    public List<(int Index, string Name)> Pictures { get; } = [];

    public static MarkedText Plain(string text) => new() { Text = text.Replace("\r", "") };

    public static MarkedText Parse(string text)
    {
        if (!text.Contains('<')) return Plain(text);

        var plain = new System.Text.StringBuilder(text.Length);
        var colors = new Stack<SKColor>();
        var width = 0f;
        var spans = new List<(int, SKColor?, float)>();
        var pictures = new List<(int, string)>();
        for (var i = 0; i < text.Length; i++)
        {
            if (text[i] == '\r') continue;
            var end = text[i] == '<' ? text.IndexOf('>', i) : -1;
            if (end < 0 || !Read(text.AsSpan(i + 1, end - i - 1)))
            {
                plain.Append(text[i]);
                continue;
            }
            i = end;
        }
        var marked = new MarkedText { Text = plain.ToString() };
        marked.Spans.AddRange(spans);
        marked.Pictures.AddRange(pictures);
        return marked;

        bool Read(ReadOnlySpan<char> tag)
        {
            if (tag.StartsWith("color=#", StringComparison.OrdinalIgnoreCase))
            {
                if (!TryReadColor(tag[7..], out var color)) return false;
                colors.Push(color);
            }
            else if (tag.Equals("/color", StringComparison.OrdinalIgnoreCase)) colors.TryPop(out _);
            else if (tag.StartsWith("mspace=", StringComparison.OrdinalIgnoreCase) && tag.EndsWith("em", StringComparison.OrdinalIgnoreCase))
            {
                if (!float.TryParse(tag[7..^2], NumberStyles.Float, CultureInfo.InvariantCulture, out var em)) return false;
                width = em;
            }
            else if (tag.Equals("/mspace", StringComparison.OrdinalIgnoreCase)) width = 0;
            else if (tag.StartsWith("sprite name=", StringComparison.OrdinalIgnoreCase))
            {
                pictures.Add((plain.Length, tag[12..].Trim('"').ToString()));
                plain.Append(PictureMark);
                return true;
            }
            else return false;
            spans.Add((plain.Length, colors.TryPeek(out var current) ? current : null, width));
            return true;
        }
    }

    /// <summary>Red, green, blue and, when given, opacity: "37e3a4" or "37e3a4ff".</summary>
    static bool TryReadColor(ReadOnlySpan<char> digits, out SKColor color)
    {
        color = default;
        if (digits.Length is not (6 or 8) || !uint.TryParse(digits, NumberStyles.HexNumber, CultureInfo.InvariantCulture, out var value)) return false;
        color = digits.Length == 6 ? new SKColor(value | 0xFF000000) : new SKColor((value >> 8) | (value << 24));
        return true;
    }
}
