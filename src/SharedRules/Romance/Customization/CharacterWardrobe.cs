namespace Velmorin.SharedRules;

/// <summary>What one player may put on one character. The handler and all windows ask here.</summary>
public sealed class CharacterWardrobe(VelmorinGameProfile profile, RulesHost rules, string characterId)
{
    public const string DressSlot = "dress";

    readonly CharacterCustomizationSlotsConfigDataProvider table = rules.Config<CharacterCustomizationSlotsConfigDataProvider>(profile);

    /// <summary>False for somebody whom the sheet gives nothing to wear.</summary>
    public bool Exists => table.CharacterSlots.ContainsKey(characterId);

    /// <summary>Null for somebody who can't be dyed.</summary>
    public CharacterCustomizationCustomColorPreset? ColorPreset =>
        rules.Config<CharacterCustomizationColorsConfigDataProvider>(profile).Presets.GetValueOrDefault(characterId);

    /// <summary>A copy that may be changed.</summary>
    public CharacterCustomizationSetting SavedLook() => profile.CharacterCustomization.Settings.GetValueOrDefault(characterId) is { } saved
        ? new() { Slots = new(saved.Slots), Color = new(saved.Color) }
        : CharacterCustomizationUtils.DefaultCustomizationSetting();

    /// <summary>In the order of the sheet.</summary>
    public IEnumerable<string> ItemsOf(string slot) =>
        table.CharacterSlots.GetValueOrDefault(characterId)?.GetValueOrDefault(slot)?.Keys ?? Enumerable.Empty<string>();

    /// <inheritdoc cref="CharacterCustomizationSlotsConfigDataProvider.Pick"/>
    public CharacterCustomizationSlotItem? Pick(string slot, string item, SortedTextMap<string>? fitting = null) =>
        table.Pick(characterId, slot, item, fitting);

    public bool Owns(string slot, string item) =>
        profile.CharacterCustomization.OwnedItems.GetValueOrDefault(characterId)?.Contains($"{slot}/{item}") ?? false;

    /// <summary>What was given to the player needs no condition.</summary>
    public bool IsOpen(string slot, CharacterCustomizationSlotItem variation) =>
        Owns(slot, variation.ItemId) || variation.IsUnlocked(profile, rules.QuestProgressController);

    /// <summary>The first variation that goes with the rest decides; later ones are not tried.</summary>
    public bool Allows(string slot, string item, SortedTextMap<string> slots) => Pick(slot, item, slots) is { } variation && IsOpen(slot, variation);

    /// <param name="onlyOpen">Passes over variations that are locked.</param>
    public List<string> GetSkins(CharacterCustomizationSetting look, bool onlyOpen = false) => table.GetSkins(characterId, look, onlyOpen ? IsOpen : null);
}
