namespace Velmorin.SharedRules;

/// <summary>Every text of the game in every language.</summary>
public sealed class LanguageDataProvider : IConfigDataProvider
{
    public const string KeyColumn = "key";

    /// <summary>Language to key to text. A player needs one or two of the languages, so each is made when first asked for.</summary>
    public Dictionary<string, Lazy<Dictionary<string, string>>> translations = [];

    public override string SheetName => "Localization";

    protected override void FillFromSheetData(IReadOnlyList<SheetRow> data)
    {
        var rows = new OrderedDictionary<string, SheetRow>(data.Count);
        var duplicates = new OrderedDictionary<string, SheetRow>();
        foreach (var row in data)
        {
            if (row.OptionalText(KeyColumn) is not { Length: > 0 } written) continue;
            var key = written.ToLowerInvariant().Trim();
            if (!rows.TryAdd(key, row) && duplicates.TryAdd(key, row))
            {
                LogUtil.LogError(this, $"Duplicated key \"{key}\" in localization sheet");
            }
        }
        if (duplicates.Count > 0) throw duplicates.GetAt(0).Value.Error(KeyColumn, "Duplicated keys in localization sheet");
        // The rows of one file share their columns.
        translations = data.Select(row => row.Columns).Distinct().SelectMany(columns => columns).Distinct()
            .Where(column => column != KeyColumn)
            .ToDictionary(language => language, language => Packed(rows, language));
    }

    /// <summary>Until it is asked for, a language is one block of UTF-8: less than half of what its strings take.</summary>
    static Lazy<Dictionary<string, string>> Packed(OrderedDictionary<string, SheetRow> rows, string language)
    {
        var keys = new List<string>(rows.Count);
        using var block = new MemoryStream();
        using var writer = new BinaryWriter(block);
        foreach (var (key, row) in rows)
        {
            if (!row.Has(language)) continue;
            keys.Add(key);
            writer.Write(row.Text(language));
        }
        var packed = block.ToArray();
        return new(() =>
        {
            using var reader = new BinaryReader(new MemoryStream(packed));
            return keys.ToDictionary(key => key, _ => reader.ReadString());
        });
    }
}
