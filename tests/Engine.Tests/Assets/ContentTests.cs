/*
 * Checks the real content folder in both directions: from the catalogue to the files, and from
 * icons and sheets back to the catalogue. The folder, the catalogue and the figure kit are read
 * once and shared by the tests, which only read them. Exists decides by an entry's source and kind
 * where its content must lie. Contact_sheets draws the pictures for a person to look at and does
 * nothing unless pictures are wanted.
 */
using System.Text.RegularExpressions;
using SkiaSharp;

namespace Velmorin.Engine.Tests;

/// <summary>The game's own content: what the catalogue names exists, and what the sheets name is in the catalogue.</summary>
public sealed partial class ContentTests
{
    /// <summary>
    /// Static fields are set in the order they are written, so this one must stay above the
    /// catalogue and the kit that read from it.
    /// </summary>
    static readonly ContentFolder content = ContentFolder.Find();
    static readonly Catalogue catalogue = Catalogue.Parse(content.ReadText("addresses.csv"));

    static readonly FigureKit kit = FigureKit.Load(content.PathOf("figures"));

    [Fact]
    public void Each_source_exists()
    {
        var missing = catalogue.Addresses.Select(a => catalogue.Find(a)!).Where(entry => !Exists(entry));
        Assert.Empty(missing);
    }

    /// <summary>
    /// A source of three words with "under" or "in" is a composition: its first word is checked
    /// again with the same kind, and the other must be in the catalogue, for "in" as a pair ending
    /// in -shape and -frame. The second call gets a single word, so it ends in the last arm, where
    /// the kind decides between icon file, list, figure and plain file.
    /// </summary>
    static bool Exists(CatalogueEntry entry) => entry.Source.Split(' ') switch
    {
        [var source, "under", var over] => Exists(entry with { Source = source }) && catalogue.Find(over) is not null,
        [var source, "in", var frame] => Exists(entry with { Source = source })
            && catalogue.Find(frame + "-shape") is not null && catalogue.Find(frame + "-frame") is not null,
        var words => entry.Kind switch
        {
            "own" or "fluent" or "phosphor" => content.Has($"pictures/icons/{entry.Kind}/{words[0]}.webp"),
            "list" => words.All(address => catalogue.Find(address) is not null),
            "figure" or "bust" or "face" or "map" => kit.Find(entry.Source) is not null,
            _ => content.Has(entry.Source),
        },
    };

    [Fact]
    public void Each_icon_is_found_by_its_own_name() => Assert.DoesNotContain(
        Directory.EnumerateFiles(content.PathOf("pictures/icons"), "*.webp", SearchOption.AllDirectories).Select(Path.GetFileNameWithoutExtension),
        name => catalogue.Find(name!) is null);

    /// <summary>
    /// Both sides are sorted and compared whole, so an address missing from the list fails the test
    /// just as a surplus or doubled one does.
    /// </summary>
    [Fact]
    public void Each_small_copy_is_kept_in_memory() =>
        Assert.Equal(catalogue.Addresses.Where(address => address.EndsWith("_lowres", StringComparison.Ordinal)).Order(), catalogue.Find("LowResSO")!.Source.Split(' ').Order());

    [Fact]
    public void Each_address_in_the_sheets_is_known()
    {
        var named = Directory.EnumerateFiles(content.PathOf("sheets"), "*.csv", SearchOption.AllDirectories)
            .Where(file => !file.Contains("Localization"))
            .SelectMany(file => AddressLike().Matches(File.ReadAllText(file)).Select(match => match.Value)).Distinct();
        // Names of rows that look like addresses, and the beginnings that the game completes itself.
        Assert.DoesNotContain(named, name => catalogue.Find(name) is null && !name.StartsWith("i_character_dirodevad", StringComparison.Ordinal));
    }

    /// <summary>
    /// The looks around the name reject parts of longer words and of templates. In "i_gold_{0}" the
    /// longest match would stop before the brace and any shorter one before a word character, so
    /// nothing is taken.
    /// </summary>
    [GeneratedRegex(@"(?<![\w%#-])(i_\w+|bgm_\w+|\w+_SkeletonData|(scene|stage|card|chapter|banner|artifact|materia|home|dialogue)-[\w-]+|building_image_\w+)(?![\w%{-])")]
    private static partial Regex AddressLike();

    /// <summary>Everything that has an address, to be looked at.</summary>
    [Fact]
    public void Contact_sheets()
    {
        if (!Pictures.AreWanted) return;
        const int columns = 16, rows = 12, cell = 120;
        using var host = new HeadlessHost();
        using var typeface = SKTypeface.FromFile(content.PathOf("fonts/Nunito-700.ttf"));
        using var font = new SKFont(typeface, 10);
        using var ink = new SKPaint { IsAntialias = true };
        var pictures = catalogue.Addresses.Where(a => catalogue.Find(a)!.Kind is not ("sound" or "file" or "list" or "video"));
        // A page holds 16 × 12 = 192 pictures. Pages count from 0 here and from 1 in the file's
        // name.
        foreach (var (page, addresses) in pictures.Chunk(columns * rows).Index())
        {
            using var surface = SKSurface.Create(new SKImageInfo(columns * cell, rows * cell));
            surface.Canvas.Clear(new SKColor(0x8F, 0xB5, 0xB8));
            foreach (var (i, address) in addresses.Index())
            {
                var handle = host.Game.Assets.Load<Sprite>(address);
                var sprite = handle.Result ?? throw new InvalidDataException(address);
                // Fills row by row: picture 17 goes to column 1 of row 1, at (120, 120).
                var (x, y) = (i % columns * cell, i / columns * cell);
                // Leaves 8 pixels in width and 22 in height, where the name goes. The smaller
                // ratio keeps the proportions: a sprite of 200 × 100 gets 0.56 and becomes 112 ×
                // 56.
                var scale = Math.Min((cell - 8f) / sprite.Width, (cell - 22f) / sprite.Height);
                surface.Canvas.DrawImage(sprite.Image, SKRect.Create(x + (cell - sprite.Width * scale) / 2, y + 4, sprite.Width * scale, sprite.Height * scale), Sampling.Smooth);
                surface.Canvas.DrawText(address.Length > 24 ? address[^24..] : address, x + cell / 2, y + cell - 6, SKTextAlign.Center, font, ink);
                // Given back only after drawing, since the sprite belongs to the store.
                handle.Release();
            }
            using var image = surface.Snapshot();
            Pictures.Keep(image, $"addresses/{page + 1:00}");
        }
    }
}
