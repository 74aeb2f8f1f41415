using static Velmorin.Client.Features.StorageMainWindow;

namespace Velmorin.Client.Features;

/// <summary>What lies on each shelf of the storage, and what of it deserves a dot.</summary>
public sealed class StorageStock(Player player, MainScreens screens)
{
    /// <summary>Cheaper fragments never get a dot.</summary>
    const ulong LeastFragmentPrice = 30;

    OrderedDictionary<string, ResourceConfigData> Sheet => player.Table<ResourcesConfigProvider>().resources;

    IEnumerable<ResourceConfigData> Parts => Sheet.Values.Where(row => row.storageType == ResourceConfigData.CombineStorageType);

    public bool HasFragmentsToCombine => screens.StorageCheckBadge();

    public bool HasPartsToCombine => Parts.Any(IsEnough);

    public List<ResourceConfigData> On(TypePage tab) => [.. Candidates(tab).Where(row => player.IsUnlocked(row.binaryUnlockData))];

    /// <summary>The parts that make a product.</summary>
    public ResourceConfigData SourceOf(string productId) => Parts.First(row => row.exchange_resource_id.Contains(productId));

    public bool HasDot(TypePage tab, ResourceConfigData item) => tab == TypePage.Combine
        ? IsEnough(SourceOf(item.id))
        : screens.IsFragmentOfStranger(item.id) && item.exchange_resource_price >= LeastFragmentPrice && IsEnough(item);

    /// <summary>Those of a look always can; those of a person until that person has come.</summary>
    public bool CanBeCombined(string fragmentId) => ResourcesProvider.WholeOf(fragmentId) is { } whole
        && player.Rules.PeopleOf(whole.Kind)?.CanBeExchanged(whole.RewardId, player.Profile) != false;

    IEnumerable<ResourceConfigData> Candidates(TypePage tab) => tab switch
    {
        TypePage.Fragments => Owned().Where(row => ResourcesProvider.WholeOf(row.id) is not null && !Sheet.ContainsKey(row.id)),
        TypePage.Combine => Sheet.Values.Where(row => row is { showInStorage: true, IsEvent: false }
            && Parts.Any(parts => parts.exchange_resource_id.Contains(row.id) && player.IsUnlocked(parts.binaryUnlockData))),
        _ => Owned().Where(row => row.showInStorage && row.IsEvent == (tab == TypePage.Events)),
    };

    IEnumerable<ResourceConfigData> Owned() => player.Profile.Resources.Resources.Where(owned => owned.Value > 0)
        .Select(owned => player.Rules.ResourcesProvider.TryGetResource(player.Profile, owned.Key, out var row) ? row : null).OfType<ResourceConfigData>();

    bool IsEnough(ResourceConfigData item) => player.Count(item.id) >= item.exchange_resource_price;
}
