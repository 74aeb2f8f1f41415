namespace Velmorin.SharedRules.Config;

/// <summary>Every text of the game in every language.</summary>
public sealed class LanguageDataProvider : IConfigDataProvider
{
    public const string KeyColumn = "key";

    /// <summary>Language to key to text.</summary>
    public Dictionary<string, Dictionary<string, string>> translations = [];

    public override string SheetName => "Localization";

    public override void FillFromSheetData(IReadOnlyList<SheetRow> data, string configHash)
    {
        base.FillFromSheetData(data, configHash);
        if (data.Count == 0)
        {
            return;
        }

        translations = [];
        var duplicates = new Dictionary<string, SheetRow>();
        foreach (var row in data)
        {
            var key = row.OptionalText(KeyColumn).ToLowerInvariant().Trim();
            if (row.OptionalText(KeyColumn).Length == 0)
            {
                continue;
            }

            foreach (var language in row.Columns.Where(column => column != KeyColumn))
            {
                if (!translations.TryGetValue(language, out var texts))
                {
                    translations[language] = texts = [];
                }

                if (!texts.TryAdd(key, row.Text(language)) && duplicates.TryAdd(key, row))
                {
                    LogUtil.LogError(this, $"Duplicated key \"{key}\" in localization sheet");
                }
            }
        }

        if (duplicates.Count > 0)
        {
            throw duplicates.Values.First().Error(KeyColumn, "Duplicated keys in localization sheet");
        }
    }
}
