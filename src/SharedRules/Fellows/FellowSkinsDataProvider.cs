namespace Velmorin.SharedRules;

public sealed class FellowSkinsDataProvider : CharacterSkinsDataProvider<FellowSkinData, FellowSkinUpgrade>
{
    public override string SheetName => "FellowSkins";
}

public sealed class FellowSkinData : CharacterSkinData<Dictionary<int, FellowSkinUpgrade>, FellowSkinUpgrade>;

public sealed class FellowSkinUpgrade : CharacterSkinUpgrade;
