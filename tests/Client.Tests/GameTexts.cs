/*
 * Serves translations straight from the sheets in the content folder. The first lookup loads the
 * sheet through Lazy and later ones share the dictionary; a failed load is remembered too, and
 * thrown again.
 */
using Velmorin.Engine.Assets;

namespace Velmorin.Client.Tests;

/// <summary>The game's own texts in one language, read when first asked for.</summary>
public sealed class GameTexts(string language) : ILocalization
{
    readonly Lazy<Dictionary<string, string>> texts = new(() =>
    {
        var sheet = new LanguageDataProvider();
        sheet.FillFromSheetData(Sheet.Load(ContentFolder.Find().PathOf("sheets"), sheet.SheetName).Rows, "");
        return sheet.translations[language].Value;
    });

    /// <summary>
    /// An unknown key comes back as itself, null as an empty text.
    /// </summary>
    public string GetTranslation(string? key) => key is null ? "" : texts.Value.GetValueOrDefault(key, key);

    public bool TryGetTranslation(string? key, [NotNullWhen(true)] out string? text, params object[] args)
    {
        if (!texts.Value.TryGetValue(key ?? "", out text)) return false;
        // Without arguments the text isn't formatted, so its braces stay as they are.
        if (args.Length > 0) text = string.Format(CultureInfo.InvariantCulture, text, args);
        return true;
    }

    public string ApplyEndings(string text) => text;
}
