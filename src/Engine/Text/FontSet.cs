using HarfBuzzSharp;
using SkiaSharp;
using Buffer = HarfBuzzSharp.Buffer;

namespace Velmorin.Engine;

/// <summary>
/// The fonts of one game. A font's name is its file's name without the ending ("Nunito-700"); files are opened when
/// first used. Characters that a font lacks come from the fallback fonts, in their order.
/// </summary>
public sealed class FontSet(string folder, params string[] fallbacks) : IDisposable
{
    readonly Dictionary<string, FontFile> files = [];
    readonly HashSet<string> missing = [];
    readonly Buffer buffer = new();
    Language shapingLanguage = new("en");

    /// <summary>
    /// The language of the texts ("en", "ja", "zh-Hans"). One fallback file serves all East Asian languages: this picks
    /// the national forms of the characters.
    /// </summary>
    public string Language
    {
        get;
        set
        {
            if (field == value) return;
            field = value;
            shapingLanguage = new Language(value);
        }
    } = "en";

    /// <summary>Gives the picture for a tag <c>&lt;sprite name="x"&gt;</c>; without one the tag takes no room.</summary>
    public Func<string, SKImage?>? Pictures { get; set; }

    /// <summary>Japanese and Chinese, whose quotation marks and dots are as wide as their letters.</summary>
    internal bool HasWidePunctuation => Language.StartsWith("ja", StringComparison.Ordinal) || Language.StartsWith("zh", StringComparison.Ordinal);

    /// <summary>Hears of a fallback font that can't be opened. The texts go on without it.</summary>
    public Action<string, Exception>? FallbackFailed { get; set; }

    /// <summary>Shaping uses one buffer and one drawing font a file: whoever lays out a text holds this.</summary>
    internal Lock Gate { get; } = new();

    internal FontFile Get(string name)
    {
        if (files.TryGetValue(name, out var file)) return file;
        var path = new[] { ".ttf", ".otf" }.Select(ending => Path.Combine(folder, name + ending)).FirstOrDefault(File.Exists)
            ?? throw new FileNotFoundException($"There is no font '{name}' in '{folder}'.");
        return files[name] = new FontFile(path);
    }

    /// <summary>The first font that has the character; the text's own font when none has it, which then draws its sign for missing ones.</summary>
    internal FontFile FontFor(FontFile own, int character, bool preferFallback)
    {
        if (!preferFallback && own.Has(character)) return own;
        foreach (var name in fallbacks)
        {
            if (Fallback(name) is { } file && file.Has(character)) return file;
        }
        return own;
    }

    FontFile? Fallback(string name)
    {
        if (missing.Contains(name)) return null;
        try
        {
            return Get(name);
        }
        catch (Exception error) when (error is IOException or InvalidDataException)
        {
            missing.Add(name);
            FallbackFailed?.Invoke(name, error);
            return null;
        }
    }

    /// <summary>Turns characters of one font into glyphs. The result is valid until the next call.</summary>
    internal (GlyphInfo[] Infos, GlyphPosition[] Positions) Shape(FontFile font, string text, int start, int length)
    {
        buffer.ClearContents();
        buffer.AddUtf16(text.AsSpan(), start, length);
        buffer.GuessSegmentProperties();
        buffer.Direction = Direction.LeftToRight;
        buffer.Language = shapingLanguage;
        font.Shape(buffer);
        return (buffer.GlyphInfos, buffer.GlyphPositions);
    }

    public void Dispose()
    {
        foreach (var file in files.Values) file.Dispose();
        files.Clear();
        buffer.Dispose();
    }
}
