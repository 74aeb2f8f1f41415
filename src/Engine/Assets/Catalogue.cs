namespace Velmorin.Engine;

/// <summary>
/// Which drawing, figure, sound or file stands behind each address. Addresses come out of sheets and texts, so they are
/// looked up here and are never a path.
/// </summary>
public sealed class Catalogue
{
    readonly Dictionary<string, string> rows;
    readonly Lazy<Dictionary<string, CatalogueEntry>> ownNames;

    Catalogue(Dictionary<string, string> rows) => (this.rows, ownNames) = (rows, new(FindOwnNames));

    /// <summary>Reads lines of "address,kind,source"; the first line names the columns. Rows are taken apart when asked for.</summary>
    public static Catalogue Parse(string text)
    {
        var rows = new Dictionary<string, string>(2048, StringComparer.Ordinal);
        foreach (var range in text.AsSpan().Split('\n'))
        {
            var line = text.AsSpan()[range].TrimEnd('\r');
            var comma = line.IndexOf(',');
            if (comma < 0 || range.Start.Value == 0) continue;
            if (!rows.TryAdd(line[..comma].ToString(), line[(comma + 1)..].ToString()))
                throw new InvalidDataException($"The catalogue has two rows for \"{line[..comma]}\".");
        }
        return new Catalogue(rows);
    }

    public IEnumerable<string> Addresses => rows.Keys;

    public CatalogueEntry? Find(string address)
    {
        if (!rows.TryGetValue(address, out var row)) return ownNames.Value.GetValueOrDefault(address) ?? FindSized(address);
        var comma = row.IndexOf(',');
        // A source with commas stands in quotation marks, as spreadsheet programs write it.
        return comma < 0 ? new(address, row, "") : new(address, row[..comma], row[(comma + 1)..].Trim('"'));
    }

    /// <summary>The address of a picture in a width of its own, in pixels.</summary>
    public static string Sized(string address, int width) => FormattableString.Invariant($"{address}@{width}");

    CatalogueEntry? FindSized(string address) =>
        address.Split('@') is [var name, var digits] && ushort.TryParse(digits, out var width) && Find(name) is { } entry ? entry with { Width = width } : null;

    /// <summary>An icon or a picture that any row names is also found by its own name, untinted and unframed.</summary>
    Dictionary<string, CatalogueEntry> FindOwnNames()
    {
        var named = new Dictionary<string, CatalogueEntry>(StringComparer.Ordinal);
        foreach (var entry in rows.Keys.Select(Find))
        {
            if (entry is not { Kind: "own" or "fluent" or "phosphor" or "picture" }) continue;
            var source = entry.Source.Split(' ')[0];
            var name = Path.GetFileNameWithoutExtension(source);
            named.TryAdd(name, new(name, entry.Kind, source));
        }
        return named;
    }
}
