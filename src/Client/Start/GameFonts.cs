using Velmorin.Engine.Assets;
using Velmorin.Engine.Text;

namespace Velmorin.Client.Start;

static class GameFonts
{
    /// <summary>One file with the letters of Japanese, Korean and both kinds of Chinese.</summary>
    const string EastAsian = "NotoSansCJK-700";

    public static FontSet Open(ContentFolder content) => new(content.PathOf("fonts"), EastAsian);
}
