namespace Velmorin.Engine.Tests;

/// <summary>The game's own content.</summary>
static class TestContent
{
    static readonly ContentFolder folder = ContentFolder.Find();

    public static string PathOf(string name) => folder.PathOf(name);

    public static FontSet Fonts(string language = "en") =>
        new(PathOf("fonts"), "NotoSansCJK-700") { Language = language };
}
