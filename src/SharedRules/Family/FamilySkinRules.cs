/*
 * Fits the shared character skin rules to family members by naming their config table, their place
 * in the profile, their resource and their refresh step.
 */
namespace Velmorin.SharedRules;

public sealed class FamilySkinRules(RulesHost rules, FamilyModule module)
    : CharacterSkinRules<FamilySkinData, FamilySkinUpgrade, FamilyOwnedSkinData>(rules, module)
{
    protected override CharacterSkinsDataProvider<FamilySkinData, FamilySkinUpgrade> GetTable(VelmorinGameProfile profile) =>
        Rules.Config<FamilySkinsDataProvider>(profile);

    /// <summary>
    /// Returned by reference, so that the base class can reach the profile's own field even while
    /// it is still null.
    /// </summary>
    protected override ref SortedTextMap<SortedTextMap<FamilyOwnedSkinData>>? OwnedSkins(VelmorinGameProfile profile) =>
        ref profile.Family.OwnedSkins;

    public override string GetResourceId(string characterId, string skinId) =>
        ResourcesProvider.GetFamilySkinResourceId(characterId, skinId);

    /// <summary>Here the screen decides where it ends.</summary>
    protected override int GetMaxLevel(FamilySkinData skin) => int.MaxValue;

    /// <summary>
    /// Refreshes the buildings cache from the profile; the command itself isn't used.
    /// </summary>
    protected override void Refresh(VelmorinGameProfile profile, CommandDataBase cmd) =>
        Rules.GoldCalculator.UpdateBuildingsCache(profile);
}
