namespace Velmorin.SharedRules;

/// <summary>Words that names chosen by players must not contain.</summary>
public sealed class ChatFilterConfigDataProvider : IConfigDataProvider
{
    List<string> filters = [];

    public IReadOnlyList<string> Filters => filters;

    public override string SheetName => "ChatFilter";

    protected override string NoRowsError => " data == null || data.Count == 0";

    protected override void FillFromSheetData(IReadOnlyList<SheetRow> data)
    {
        filters = data.Select(row => row.Text("entry")).ToList();
        LogUtil.Log(this, $"Loaded {filters.Count} filters");
    }

    /// <summary>Whether a name holds none of the words, in any letter case.</summary>
    public bool Allows(string name) => !filters.Exists(name.ToLowerInvariant().Contains);
}
