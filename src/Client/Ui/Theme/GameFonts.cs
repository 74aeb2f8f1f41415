namespace Velmorin.Client.Ui;

public static class GameFonts
{
    /// <summary>
    /// One file with the letters of Japanese, Korean and both kinds of Chinese. It helps out wherever a text's own font lacks
    /// a character, and is opened only then.
    /// </summary>
    const string EastAsian = "NotoSansCJK-700";

    public static FontSet Open(ContentFolder content) => new(content.PathOf("fonts"), EastAsian)
    {
        FallbackFailed = static (name, error) => LogUtil.LogWarning(nameof(GameFonts), $"Failed to load '{name}'\n{error}"),
    };
}
