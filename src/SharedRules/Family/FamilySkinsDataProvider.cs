namespace Velmorin.SharedRules;

public sealed class FamilySkinsDataProvider : CharacterSkinsDataProvider<FamilySkinData, FamilySkinUpgrade>
{
    public override string SheetName => "FamilySkins";
}

public sealed class FamilySkinData : CharacterSkinData<Dictionary<int, FamilySkinUpgrade>, FamilySkinUpgrade>
{
    /// <summary>What the skin gives its wearer at a level: that of the last listed one.</summary>
    public FamilySkinUpgrade? GetUpgrade(int skinLevel) =>
        Upgrades.Where(upgrade => upgrade.Key >= 1 && upgrade.Key <= skinLevel).OrderBy(upgrade => upgrade.Key).LastOrDefault().Value;
}

/// <summary>What a level of the skin gives its wearer; a level that isn't listed gives what the last listed one does.</summary>
public sealed class FamilySkinUpgrade : CharacterSkinUpgrade
{
    public int Intimacy;
    public int Blessing;
}
