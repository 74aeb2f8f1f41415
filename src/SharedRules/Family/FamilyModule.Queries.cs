/*
 * Answers questions about family members for other features and screens, without changing the
 * profile. Most answers come from the config providers that rules gives for the profile, many of
 * them through Common, which holds the settings shared by the members. Others combine config with
 * what the player owns, such as the worn look, the current rarity or whether a page is unlocked.
 * Missing entries mostly lead to a fallback such as null, the lowest step of a table or the
 * default look, so callers have to expect these.
 */
namespace Velmorin.SharedRules;

/// <summary>What other features and the screens ask about family members.</summary>
public sealed partial class FamilyModule
{
    /// <summary>
    /// The key is lowercase throughout, so an id "A7" appears in it as "a7". The invariant culture
    /// keeps the player's language from changing the letters.
    /// </summary>
    public static string GetFamilyLocalization(string familyId, FamilyLocalization type) =>
        $"#family_id_{familyId}_{type}".ToLowerInvariant();

    /// <summary>
    /// Keeps the case of the enum's name, unlike the key of a member.
    /// </summary>
    public static string GetBondLocalization(FamilyBond bond) => $"#family_bond_{bond}";

    public FamilyConfigData? GetConfigData(VelmorinGameProfile profile, string? familyId) =>
        rules.Config<FamilyDataProvider>(profile).GetConfigData(familyId);

    CharacterConfigData? IPeople.Find(VelmorinGameProfile profile, string id) => GetConfigData(profile, id);

    bool IPeople.Has(VelmorinGameProfile profile, string id) => profile.HasFamily(id);

    /// <summary>All members whom the player may know of, in the order of the sheet.</summary>
    public List<FamilyConfigData> GetAllVisibleFamilyMembers(VelmorinGameProfile profile) =>
        rules.Config<FamilyDataProvider>(profile).FamilyDictionary.Values
            .Where(member => member.ShowBinaryUnlock.IsUnlocked(profile, rules.QuestProgressController))
            .ToList();

    public CharacterAssetsData? GetDefaultAssets(VelmorinGameProfile profile, string id) => FindConfig(profile, id)?.Assets;

    /// <summary>The look that the member wears.</summary>
    public CharacterAssetsData? GetAssets(VelmorinGameProfile profile, FamilyOwnedData member) =>
        !string.IsNullOrEmpty(member.Skin) && rules.Config<FamilySkinsDataProvider>(profile).TryGetSkin(member.Id, member.Skin, out var skin)
            ? skin.Assets
            : GetDefaultAssets(profile, member.Id);

    /// <summary>For a member who may not have joined yet.</summary>
    public FellowRarity GetCurrentRarity(string? id, VelmorinGameProfile profile) =>
        string.IsNullOrEmpty(id) ? FellowRarity.N
        : profile.TryGetFamily(id, out var owned) ? GetRarity(profile, owned)
        : GetConfigData(profile, id)?.BaseRarity ?? FellowRarity.N;

    public FellowRarity GetRarity(VelmorinGameProfile profile, FamilyOwnedData ownedData) => GetRarity(profile, ownedData, out _);

    public FellowRarity GetRarity(VelmorinGameProfile profile, FamilyOwnedData ownedData, out int stellaLevelsOnCurrentRarity)
    {
        // Set first because the out value must exist even when the member has no config; the
        // caller then gets 0 and FellowRarity.N.
        stellaLevelsOnCurrentRarity = 0;
        return FindConfig(profile, ownedData.Id) is { } config
            ? GetRarity(profile, config, ownedData.StellaLevel, out stellaLevelsOnCurrentRarity)
            : FellowRarity.N;
    }

    public FellowRarity GetRarity(VelmorinGameProfile profile, FamilyConfigData config, int stellaLevel, out int stellaLevelsOnRarity) =>
        Common(profile).GetRarity(config, stellaLevel, out stellaLevelsOnRarity);

    /// <summary>
    /// A rarity that isn't listed gives 0, which UpgradeStellaLevel takes as full once the member
    /// is at its maximum rarity.
    /// </summary>
    public int GetStellaLevelsOnRarity(VelmorinGameProfile profile, FellowRarity rarity) =>
        Common(profile).StellaLevelsOnRarity.GetValueOrDefault(rarity);

    public List<FamilyConfigBuildingSkillData> GetBuildingSkillsConfigData(VelmorinGameProfile profile) => Common(profile).BuildingSkills;

    public IReadOnlyList<FamilyBlessingSkillData> BlessingSkills(VelmorinGameProfile profile) => Common(profile).BlessingSkills;

    /// <summary>
    /// Null when the bond has no entry; UpgradeBond then refuses the step.
    /// </summary>
    public FamilyBondRequirement? GetBondRequirement(VelmorinGameProfile profile, FamilyBond bond) =>
        Common(profile).BondRequirements.GetValueOrDefault(bond);

    /// <summary>The last bond is its own next one.</summary>
    public static FamilyBond GetNextBond(FamilyBond bond)
    {
        // The first greater value is taken, so the values have to come in ascending order or a
        // bond would be skipped. A value that the enum doesn't define is returned unchanged, which
        // UpgradeBond treats as the maximum.
        var bonds = EnumParser<FamilyBond>.GetValues();
        return bonds.Contains(bond) ? bonds.FirstOrDefault(next => next > bond, bond) : bond;
    }

    /// <summary>
    /// A bond without an entry gives the default value of Rarity.
    /// </summary>
    public Rarity GetAmbassadorRarity(VelmorinGameProfile profile, FamilyBond bond) =>
        Common(profile).BondAmbassadorRarity.GetValueOrDefault(bond);

    /// <summary>Gift to the points that one of it gives.</summary>
    public IReadOnlyDictionary<string, int> GetIntimacyGifts(VelmorinGameProfile profile) => Common(profile).IntimacyGifts;

    /// <summary>
    /// A gift that is also listed for intimacy never reaches this table in Gift, where intimacy is
    /// looked up first.
    /// </summary>
    public IReadOnlyDictionary<string, int> GetBlessingPowerGifts(VelmorinGameProfile profile) => Common(profile).BlessingPowerGifts;

    public float GetDateCgMultiplier(VelmorinGameProfile profile) => Common(profile).DateCgMultiplier;

    public string GenericRepeatDateDialogueIds(VelmorinGameProfile profile) => Common(profile).RepeatDateDialogueIds;

    public string FirstAmbassadorName(VelmorinGameProfile profile) => Common(profile).FirstAmbassadorName;

    public string FirstAmbassadorPortrait(VelmorinGameProfile profile) => Common(profile).FirstAmbassadorPortrait;

    /// <summary>Whether fragments can still be turned into the member.</summary>
    public bool CanBeExchanged(string id, VelmorinGameProfile profile) =>
        !profile.HasFamily(id) && FindConfig(profile, id) is { IsExchangeable: true };

    /// <param name="lockReason">What the player still has to do.</param>
    public bool IsInfoWindowPageUnlocked(FamilyInfoPageType pageType, VelmorinGameProfile profile, ILocalization? localization, out string lockReason)
    {
        var unlock = Common(profile).GetInfoWindowPageUnlock(pageType);
        // A page without an unlock rule is open. That is also why the rule can be used without a
        // null check in the next step: a locked page must have one.
        var isUnlocked = unlock?.IsUnlocked(profile, rules.QuestProgressController) ?? true;
        lockReason = isUnlocked ? "" : unlock!.GetLockDescription(profile, rules.QuestProgressController, localization);
        return isUnlocked;
    }

    /// <summary>What items with a random gain give together; the caller advances the seed.</summary>
    public static int GetCountBuffGachapon(VelmorinGameProfile profile, ResourceConfigData resource, ulong countUse)
    {
        // The first two entries are the least and the greatest gain of one item, so the list needs
        // at least two.
        var gain = resource.exchange_resource_count_recieve;
        // One number is drawn for the whole stack and not one for each item. The upper end is
        // exclusive, hence the + 1: a gain of 2 to 5 used 3 times draws from 6 up to and including
        // 15.
        return new DeterministicRandom(profile.RandomSeed).Next(Times(gain[0]), unchecked(Times(gain[1]) + 1));

        // The product is narrowed to int without an overflow check, so a number beyond its range
        // wraps instead of throwing.
        int Times(ulong each) => unchecked((int)(each * countUse));
    }

    FamilyCommonDataProvider Common(VelmorinGameProfile profile) => rules.Config<FamilyCommonDataProvider>(profile);
}
