namespace Velmorin.SharedRules;

/// <summary>What a character can wear.</summary>
public sealed class CharacterCustomizationSlotsConfigDataProvider : IConfigDataProvider
{
    /// <summary>Character id to slot id to item id to the item, in the order of the sheet.</summary>
    public OrderedDictionary<string, OrderedDictionary<string, OrderedDictionary<string, CharacterCustomizationSlotItemVariations>>>
        CharacterSlots = [];

    public override string SheetName => "CharacterCustomizationSlots";

    protected override void FillFromSheetData(IReadOnlyList<SheetRow> data)
    {
        CharacterSlots = [];
        foreach (var row in data)
        {
            if (!HasColumns(row, ["character_id", "slot", "item"])) continue;
            CharacterSlots.TryAdd(row.Text("character_id"), []);
            var slots = CharacterSlots[row.Text("character_id")];
            slots.TryAdd(row.Text("slot"), []);
            var items = slots[row.Text("slot")];
            items.TryAdd(row.Text("item"), new CharacterCustomizationSlotItemVariations());
            items[row.Text("item")].Variations.Add(new CharacterCustomizationSlotItem
            {
                ItemId = row.Text("item"),
                Icon = row.OptionalText("icon"),
                Skins = [.. row.OptionalTextList("skins").Select(skin => skin.Trim())],
                Requires = row.OptionalRead("requires", ReadRequirements, []),
                BinaryUnlock = row.OptionalUnlock(),
                ShowBinaryUnlock = row.ShowUnlock(),
            });
        }
    }

    /// <summary>The variation of an item that counts: the first that passes whatever is asked for. Null when none does.</summary>
    /// <param name="fitting">It must go with these items.</param>
    /// <param name="isOpen">It must pass this, which also gets its slot.</param>
    public CharacterCustomizationSlotItem? Pick(string characterId, string slot, string? item, SortedTextMap<string>? fitting = null,
        Func<string, CharacterCustomizationSlotItem, bool>? isOpen = null) =>
        CharacterSlots.GetValueOrDefault(characterId)?.GetValueOrDefault(slot)?.GetValueOrDefault(item ?? "")?.Variations
            .Find(variation => (fitting is null || variation.Fits(fitting)) && (isOpen is null || isOpen(slot, variation)));

    /// <summary>The skins that a look is made of, in the order of its slots. What the sheet doesn't know adds none.</summary>
    public List<string> GetSkins(string characterId, CharacterCustomizationSetting setting, Func<string, CharacterCustomizationSlotItem, bool>? isOpen = null) =>
        [.. setting.Slots.SelectMany(worn => Pick(characterId, worn.Key, worn.Value, setting.Slots, isOpen)?.Skins ?? [])];

    /// <summary>"hair/hair1,dress/dress2".</summary>
    Dictionary<string, string> ReadRequirements(string text)
    {
        var requires = new Dictionary<string, string>();
        foreach (var piece in text.Split(',', StringSplitOptions.TrimEntries))
        {
            if (piece.Split('/', 2) is [var slot, var item]) requires.TryAdd(slot, item);
            else LogUtil.LogError(this, $"Invalid requires format {piece}, skipping");
        }
        return requires;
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

    /// <summary>What the character's figure puts on.</summary>
    public List<string> Skins = [];

    /// <summary>Slot id to item id: what must be worn with it.</summary>
    public Dictionary<string, string> Requires = [];

    public bool Fits(SortedTextMap<string> slots) => Requires.All(needed => slots.GetValueOrDefault(needed.Key) == needed.Value);
}
