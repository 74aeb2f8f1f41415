namespace Velmorin.SharedRules.Config;

/// <summary>Words that names chosen by players must not contain.</summary>
public sealed class ChatFilterConfigDataProvider : IConfigDataProvider
{
    List<string> filters = [];

    public IReadOnlyList<string> Filters => filters;

    public override string SheetName => "ChatFilter";

    public override void FillFromSheetData(IReadOnlyList<SheetRow> data, string configHash)
    {
        base.FillFromSheetData(data, configHash);
        if (data.Count == 0)
        {
            LogUtil.LogError(this, " data == null || data.Count == 0");
            return;
        }

        filters = data.Select(row => row.Text("entry")).ToList();
        LogUtil.Log(this, $"Loaded {filters.Count} filters");
    }

    /// <summary>Whether a name holds none of the words, in any letter case.</summary>
    public bool Allows(string name) => !filters.Exists(name.ToLowerInvariant().Contains);
}
