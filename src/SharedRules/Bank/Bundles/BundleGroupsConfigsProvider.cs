namespace Velmorin.SharedRules;

/// <summary>When and where bundles are offered.</summary>
public sealed class BundleGroupsConfigsProvider : IConfigDataProvider
{
    /// <summary>By their id, in the order of the sheet.</summary>
    public OrderedDictionary<int, BundleGroupConfigData> BundleGroups = [];

    public override string SheetName => "BundleGroups";

    /// <summary>The first group that lists the bundle: its purchases are counted there.</summary>
    public BundleGroupConfigData? FindGroupOf(BundleConfigData bundle) => BundleGroups.Values.FirstOrDefault(group => group.group.Contains(bundle.group));

    protected override void FillFromSheetData(IReadOnlyList<SheetRow> data)
    {
        BundleGroups = [];
        data.ReadEach("id", "BundleGroups Error parsing row + {0}, e:{1}", row => BundleGroups.Add(row.Int("id"), new BundleGroupConfigData
        {
            id = row.Int("id"),
            activity_name = row.Text("activity_name"),
            activity_group = row.Text("activity_group"),
            group = row.TextList("group"),
            price_all_id = row.Text("price_all_id"),
            price_all_value = row.UInt64("price_all_value", 0),
            window_to_show = row.Text("window_to_show"),
            page_to_show = row.Text("page_to_show"),
            tab_to_show = row.Text("tab_to_show"),
            image = row.OptionalText("image"),
            binaryUnlockData = row.OptionalUnlock(),
        }));
    }
}

public sealed class BundleGroupConfigData
{
    public int id;

    /// <summary>The activity in which the group lives.</summary>
    public string activity_name = "", activity_group = "";

    /// <summary>Its bundles, by the name that they carry as their group.</summary>
    public List<string> group = [];

    /// <summary>What all bundles together cost, in whole dollars; no id when they aren't sold together.</summary>
    public string price_all_id = "";
    public ulong price_all_value;
    public string window_to_show = "", page_to_show = "", tab_to_show = "";

    /// <summary>The address of the background.</summary>
    public string image = "";

    /// <summary>The group opens only while this holds.</summary>
    public BinaryQuest binaryUnlockData = new();

    public bool HasBuyAllViaOneButton => price_all_id.Length > 0;
    public decimal DecimalAllPrice => price_all_value;
}
