namespace Velmorin.SharedRules;

public sealed class CharacterCustomizationApplyCommand : CommandDataBase
{
    public string CharacterId = "";

    /// <summary>Slot id to item id.</summary>
    public SortedTextMap<string>? Slots;

    /// <summary>Null keeps the saved colours.</summary>
    public CharacterCustomizationColorSetting? Color;

    public override string ToString() => $"CharacterId:\"{CharacterId}\"";
}
