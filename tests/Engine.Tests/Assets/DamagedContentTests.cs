/*
 * Puts an empty file where a figure kit, a picture or a font is expected, and checks that reading
 * it fails with an InvalidDataException that names the file.
 */
namespace Velmorin.Engine.Tests;

public sealed class DamagedContentTests : IDisposable
{
    readonly ContentFolder content = new(Directory.CreateTempSubdirectory().FullName);

    public void Dispose() => Directory.Delete(content.Root, recursive: true);

    [Theory]
    [InlineData("kit.json")]
    [InlineData("picture.webp")]
    [InlineData("Font.ttf")]
    public void The_error_names_a_file_that_has_lost_its_content(string file)
    {
        File.WriteAllBytes(content.PathOf(file), []);
        var error = Assert.Throws<InvalidDataException>(() => Read(file));
        Assert.Contains(file, error.Message);
    }

    void Read(string file)
    {
        using var fonts = new FontSet(content.Root);
        switch (file)
        {
            case "kit.json": FigureKit.Load(content.Root); break;
            // The font is asked for by laying out a text with it. The picture below gets its entry
            // directly, so an empty catalogue is enough there.
            case "Font.ttf": new TextLayout(fonts, "Ahoy", new TextStyle("Font", 20)).Dispose(); break;
            default: new SpriteReader(content, Catalogue.Parse(""), new FigureReader(content)).Read(new("a", "picture", file)); break;
        }
    }
}
