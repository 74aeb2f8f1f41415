namespace Velmorin.SharedRules.Romance.Customization;

/// <summary>What a character can wear.</summary>
public sealed class CharacterCustomizationSlotsConfigDataProvider : IConfigDataProvider
{
    /// <summary>Character id to slot id to item id to the item, in the order of the sheet.</summary>
    public OrderedDictionary<string, OrderedDictionary<string, OrderedDictionary<string, CharacterCustomizationSlotItemVariations>>>
        CharacterSlots = [];

    public override string SheetName => "CharacterCustomizationSlots";

    public override void FillFromSheetData(IReadOnlyList<SheetRow> data, string configHash)
    {
        base.FillFromSheetData(data, configHash);
        CharacterSlots = [];
        foreach (var row in data)
        {
            CharacterSlots.TryAdd(row.Text("character_id"), []);
            var slots = CharacterSlots[row.Text("character_id")];
            slots.TryAdd(row.Text("slot"), []);
            var items = slots[row.Text("slot")];
            items.TryAdd(row.Text("item"), new CharacterCustomizationSlotItemVariations());
            items[row.Text("item")].Variations.Add(new CharacterCustomizationSlotItem
            {
                ItemId = row.Text("item"),
                Icon = row.Text("icon"),
            });
        }
    }
}

/// <summary>The looks of one item; the rest of the outfit decides which one is worn.</summary>
public sealed class CharacterCustomizationSlotItemVariations
{
    public List<CharacterCustomizationSlotItem> Variations = [];
}

public sealed class CharacterCustomizationSlotItem : BinaryUnlockableWithShowUnlock
{
    public string ItemId = "";
    public string Icon = "";
}
