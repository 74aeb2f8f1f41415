namespace Velmorin.SharedRules;

public sealed class CharacterCustomizationApplyCommand : CommandDataBase
{
    public string CharacterId = "";

    /// <summary>Slot id to item id.</summary>
    public SortedTextMap<string> Slots = new();
    public CharacterCustomizationColorSetting Color = new();

    public override string ToString() => $"CharacterId:\"{CharacterId}\"";
}
