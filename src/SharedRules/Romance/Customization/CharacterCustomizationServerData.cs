namespace Velmorin.SharedRules;

public sealed class CharacterCustomizationServerData
{
    /// <summary>The saved look of each character.</summary>
    public SortedTextMap<CharacterCustomizationSetting> Settings = new();

    /// <summary>Items granted to each character, as slot id and item id joined by "/".</summary>
    public SortedTextMap<List<string>> OwnedItems = new();
}
