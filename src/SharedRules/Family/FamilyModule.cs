namespace Velmorin.SharedRules.Family;

/// <summary>Everything that happens to family members.</summary>
public sealed class FamilyModule
{
    readonly RulesHost rules;

    public FamilyModule(RulesHost rules) => this.rules = rules;

    public static string GetFamilyLocalization(string familyId, FamilyLocalization type) =>
        $"#family_id_{familyId}_{type}".ToLowerInvariant();

    /// <summary>All members whom the player may know of, in the order of the sheet.</summary>
    public List<FamilyConfigData> GetAllVisibleFamilyMembers(VelmorinGameProfile profile) =>
        rules.Config<FamilyDataProvider>(profile).FamilyDictionary.Values
            .Where(member => member.ShowBinaryUnlock.IsUnlocked(profile, rules.QuestProgressController))
            .ToList();

    /// <summary>Members have no intimacy yet.</summary>
    public decimal GetTotalIntimacy(VelmorinGameProfile profile) => 0;

    /// <summary>Members have no blessing power yet.</summary>
    public decimal GetTotalBlessingPower(VelmorinGameProfile profile) => 0;
}
