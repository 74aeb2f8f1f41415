using System.Numerics;

namespace Velmorin.SharedRules;

/// <summary>
/// One row of a config sheet. A column can be needed in three ways, and most types of cell are read in each:
/// <code>
/// row.Text("icon")             the column exists
/// row.Text("icon", "i_gold")   the column exists; an empty cell counts as this
/// row.OptionalText("icon")     the column may be missing as well
/// </code>
/// What can't be read fails with a <see cref="SheetException"/> that names file, row and column.
/// </summary>
public sealed class SheetRow
{
    readonly string file;
    readonly IReadOnlyDictionary<string, int> columns;
    readonly string[] cells;

    internal SheetRow(string file, int number, IReadOnlyDictionary<string, int> columns, string[] cells)
    {
        this.file = file;
        Number = number;
        this.columns = columns;
        this.cells = cells;
    }

    /// <summary>The row's number in its file as a spreadsheet program shows it: the header is row 1.</summary>
    public int Number { get; }

    public IEnumerable<string> Columns => columns.Keys;

    public bool Has(string column) => columns.ContainsKey(column);

    /// <summary>The cell as it stands; it may be empty.</summary>
    public string Text(string column) => columns.TryGetValue(column, out var index)
        ? index < cells.Length ? cells[index] : ""
        : throw Error(column, "the column is missing");

    public string Text(string column, string ifEmpty) => Text(column) is { Length: > 0 } text ? text : ifEmpty;
    public string OptionalText(string column, string ifEmpty = "") => Has(column) ? Text(column, ifEmpty) : ifEmpty;

    public int Int(string column) => Read(column, Integer<int>);
    public int Int(string column, int ifEmpty) => Read(column, Integer<int>, ifEmpty);

    public ulong UInt64(string column) => Read(column, Integer<ulong>);
    public ulong UInt64(string column, ulong ifEmpty) => Read(column, Integer<ulong>, ifEmpty);
    public ulong OptionalUInt64(string column, ulong ifEmpty = 0) => OptionalRead(column, Integer<ulong>, ifEmpty);

    public float Float(string column) => Read(column, text => float.Parse(text, NumberStyles.Float, CultureInfo.InvariantCulture));

    /// <summary>Null for whatever is no number, and for a column that is missing.</summary>
    public float? FloatOrNull(string column) =>
        float.TryParse(OptionalText(column), NumberStyles.Float, CultureInfo.InvariantCulture, out var number) ? number : null;

    public bool Bool(string column) => Read(column, bool.Parse);
    public bool Bool(string column, bool ifEmpty) => Read(column, bool.Parse, ifEmpty);
    public bool OptionalBool(string column, bool ifEmpty = false) => OptionalRead(column, bool.Parse, ifEmpty);

    /// <summary>A member's name, in any letter case.</summary>
    public T Enum<T>(string column) where T : struct, Enum => Read(column, EnumParser<T>.Convert);
    public T OptionalEnum<T>(string column, T ifEmpty = default) where T : struct, Enum =>
        OptionalRead(column, EnumParser<T>.Convert, ifEmpty);

    // Lists: an empty cell is an empty list; an empty piece between two separators fails a list of numbers.
    public List<string> TextList(string column, char separator = ',') =>
        Read(column, text => CollectionUtils.StringToStringList(text, separator));
    public List<string> OptionalTextList(string column, char separator = ',') =>
        Has(column) ? TextList(column, separator) : [];
    public List<int> IntList(string column, char separator = ',') =>
        Read(column, text => CollectionUtils.StringToIntList(text, separator));
    public List<ulong> UInt64List(string column, char separator = ',') =>
        Read(column, text => CollectionUtils.StringToUlongList(text, separator));

    /// <summary>A record or a list as JSON; an empty cell is a new one.</summary>
    public T Json<T>(string column) where T : new() => Read(column, RulesJson.Read<T>, new T()) ?? new T();
    public T OptionalJson<T>(string column) where T : new() => Has(column) ? Json<T>(column) : new T();

    /// <summary>Reads a cell of any other form: whatever <paramref name="read"/> throws is told with its place.</summary>
    public T Read<T>(string column, Func<string, T> read)
    {
        var text = Text(column);
        try
        {
            return read(text);
        }
        catch (Exception fault) when (fault is not SheetException)
        {
            throw Error(column, $"\"{(text.Length > 100 ? text[..100] + "..." : text)}\": {fault.Message}", fault);
        }
    }

    public T Read<T>(string column, Func<string, T> read, T ifEmpty) => Text(column).Length > 0 ? Read(column, read) : ifEmpty;

    public T OptionalRead<T>(string column, Func<string, T> read, T ifEmpty) => Has(column) ? Read(column, read, ifEmpty) : ifEmpty;

    /// <summary>For a fault that a table finds itself, such as an id that stands twice.</summary>
    public SheetException Error(string column, string message, Exception? cause = null) =>
        new($"{file}, row {Number}, column {column}: {message}", cause);

    /// <summary>For <see cref="Read{T}(string, Func{string, T})"/>, where a text that is no number counts as 0.</summary>
    public static int NumberOrZero(string text) =>
        int.TryParse(text, NumberStyles.Integer, CultureInfo.InvariantCulture, out var number) ? number : 0;

    static T Integer<T>(string text) where T : INumberBase<T> => T.Parse(text, NumberStyles.Integer, CultureInfo.InvariantCulture);
}
