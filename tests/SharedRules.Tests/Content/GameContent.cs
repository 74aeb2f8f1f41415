using System.Runtime.CompilerServices;

namespace Velmorin.SharedRules.Tests.Content;

/// <summary>The game's own content, as it stands in the repository.</summary>
public static class GameContent
{
    public static readonly string Folder = Find();

    public static readonly string Sheets = Path.Combine(Folder, "sheets");

    static string Find([CallerFilePath] string here = "") =>
        Path.GetFullPath(Path.Combine(Path.GetDirectoryName(here)!, "../../../content"));
}
