namespace Velmorin.SharedRules;

/// <summary>The resources that have a row of their own.</summary>
public sealed class ResourcesConfigProvider : IConfigDataProvider
{
    List<ResourceConfigData>? resourcesToRestore;
    HashSet<string> aliases = [];

    /// <summary>In the order of the sheet, which decides which item is offered first.</summary>
    public OrderedDictionary<string, ResourceConfigData> resources = [];

    public override string SheetName => "Resources";

    public IReadOnlyCollection<ResourceConfigData> ResourcesToRestore =>
        resourcesToRestore ??= resources.Values.Where(resource => resource.restore_time > 0).ToList();

    protected override void FillFromSheetData(IReadOnlyList<SheetRow> data)
    {
        resources = data.ById(ReadResource);
        resourcesToRestore = null;
        aliases = resources.Values.Select(resource => resource.alias).Where(alias => alias.Length > 0).ToHashSet();
    }

    public bool TryGetResource(string id, [NotNullWhen(true)] out ResourceConfigData? definition) =>
        resources.TryGetValue(id, out definition);

    public bool IsAlias(string id) => aliases.Contains(id);

    public ResourceConfigData? GetResourceToExchange(string exchangeId) => FindResourcesToExchange(exchangeId).FirstOrDefault();

    public List<ResourceConfigData> GetAllResourcesToExchange(string exchangeId) => FindResourcesToExchange(exchangeId).ToList();

    IEnumerable<ResourceConfigData> FindResourcesToExchange(string exchangeId) =>
        resources.Values.Where(resource => resource.exchange_resource_id.Contains(exchangeId));

    static ResourceConfigData ReadResource(SheetRow row)
    {
        var id = row.Text("id");
        var price = row.UInt64("exchange_price", 0);
        return row.Read("exchange_id", exchange => new ResourceConfigData(id, exchange, price)
        {
            restore_time = row.Int("restore_time", 0),
            restore_limit = row.UInt64("restore_limit", 0),
            _icon = row.Text("icon"),
            rarity = row.Enum<FellowRarity>("rarity"),
            showInStorage = !row.Bool("is_hidden", false),
            IsEvent = row.Bool("is_event", false),
            alias = row.Text("alias"),
            binaryUnlockData = row.OptionalUnlock(),
        });
    }
}
