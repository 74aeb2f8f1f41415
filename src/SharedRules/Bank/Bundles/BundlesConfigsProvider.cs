namespace Velmorin.SharedRules;

/// <summary>Everything that is sold in bundles.</summary>
public sealed class BundlesConfigsProvider : IConfigDataProvider
{
    /// <summary>By their id, in the order of the sheet.</summary>
    public OrderedDictionary<int, BundleConfigData> Bundles = [];

    public override string SheetName => "Bundles";

    protected override void FillFromSheetData(IReadOnlyList<SheetRow> data)
    {
        Bundles = data.ByNumber(row => new BundleConfigData { id = row.Int("id"), group = row.Text("group") });
    }
}

public sealed class BundleConfigData
{
    public int id;
    public string group = "";
}
