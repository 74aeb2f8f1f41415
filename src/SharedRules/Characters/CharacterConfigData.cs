namespace Velmorin.SharedRules;

/// <summary>What the sheets say of a fellow and of a family member alike.</summary>
public abstract class CharacterConfigData(SheetRow row)
{
    public string Id = row.Text("id");
    public FellowRarity BaseRarity = row.Enum<FellowRarity>("rarity");

    /// <summary>The highest that stella levels lead to.</summary>
    public FellowRarity MaxRarity = row.Enum<FellowRarity>("rarity_max");

    /// <summary>Stella levels can be bought.</summary>
    public bool IsUpgradeable = row.Bool("is_upgradeable");
    public Gender Gender = row.Enum<Gender>("gender");
    public CharacterAssetsData Assets = row.Read("assets", CharacterAssetsData.FromJson);

    /// <summary>What a second copy turns into; empty for nothing.</summary>
    public string DuplicateResourceId = row.OptionalText("duplicate_resource_id");
    public ulong DuplicateResourceCount = row.OptionalUInt64("duplicate_resource_count");

    /// <summary>They can be had for fragments.</summary>
    public bool IsExchangeable = row.OptionalBool("is_exchangeable");

    /// <summary>Until it is met, the player doesn't know of them.</summary>
    public BinaryQuest ShowBinaryUnlock = row.ShowUnlock();
}
