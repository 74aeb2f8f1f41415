namespace Velmorin.SharedRules;

public sealed class FellowSkinRules(RulesHost rules, FellowModule module)
    : CharacterSkinRules<FellowSkinData, FellowSkinUpgrade, FellowOwnedSkinData>(rules, module)
{
    protected override CharacterSkinsDataProvider<FellowSkinData, FellowSkinUpgrade> GetTable(VelmorinGameProfile profile) =>
        Rules.Config<FellowSkinsDataProvider>(profile);

    protected override ref SortedTextMap<SortedTextMap<FellowOwnedSkinData>>? OwnedSkins(VelmorinGameProfile profile) =>
        ref profile.Fellows.OwnedSkins;

    public override string GetResourceId(string characterId, string skinId) =>
        ResourcesProvider.GetFellowSkinResourceId(characterId, skinId);

    protected override void Refresh(VelmorinGameProfile profile, CommandDataBase cmd) =>
        Rules.FellowModule.CheckFellowPower(profile, cmd);
}
