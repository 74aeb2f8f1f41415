using System.Text;
using CsvHelper;

namespace Velmorin.SharedRules;

/// <summary>
/// The rows of one config table as they stand in its files. A cell keeps its text to the last blank;
/// a short row is filled up with empty cells; of two columns with one name the later counts.
/// </summary>
public sealed class Sheet
{
    // Empty lines are read and dropped here, so that the numbers of the rows stay those of a spreadsheet program.
    static readonly CsvReaderOptions csv = new()
    {
        Separator = ',',
        HasHeader = false,
        SkipEmptyLines = false,
        MalformedData = CsvMalformedDataHandling.Throw,
    };

    readonly List<SheetRow> rows = [];
    readonly StringBuilder content = new();

    public IReadOnlyList<SheetRow> Rows => rows;

    /// <summary>Changes with any cell, column or order of rows.</summary>
    public string Hash => ConfigDataProcessor.ComputeJsonHash(content.ToString());

    /// <summary>Reads "name.csv", or all files of the folder "name" together, in the order of their names.</summary>
    public static Sheet Load(string folder, string name)
    {
        var path = Path.Combine(folder, name);
        var files = Directory.Exists(path) ? Directory.GetFiles(path, "*.csv") : [path + ".csv"];
        Array.Sort(files, string.CompareOrdinal);
        if (files.Length == 0 || !File.Exists(files[0])) throw new SheetException($"{name}: there is no such sheet in {folder}");
        var sheet = new Sheet();
        foreach (var file in files)
        {
            using var reader = CsvReader.FromFile(file, csv);
            sheet.Add(Path.GetRelativePath(folder, file).Replace('\\', '/'), reader);
        }
        return sheet;
    }

    public static Sheet Parse(string name, string text)
    {
        var sheet = new Sheet();
        using var reader = CsvReader.FromText(text, csv);
        sheet.Add(name, reader);
        return sheet;
    }

    void Add(string file, CsvReader reader)
    {
        var columns = new Dictionary<string, int>();
        try
        {
            while (reader.Read())
            {
                var cells = reader.Current.ToArray();
                if (cells.All(cell => cell.Length == 0)) continue;
                // Separators that no cell holds keep the cells "a" and "b" apart from one cell "ab".
                content.AppendJoin('\u001f', cells).Append('\u001e');
                if (columns.Count > 0)
                {
                    rows.Add(new SheetRow(file, (int)reader.RowNumber, columns, cells));
                }
                else
                {
                    for (var i = 0; i < cells.Length; i++) columns[cells[i]] = i;
                }
            }
        }
        catch (CsvFormatException fault)
        {
            throw new SheetException($"{file}: {fault.Message}", fault);
        }
    }
}
