/*
 * Connects the family rules to the buff calculators and answers how much intimacy and blessing
 * power members have. The constructor hands delegates to the calculators of the host; they read
 * the profile when called, so later changes to a member need no new registration. GetIntimacy and
 * GetBlessingPower start from the config's base value and let the calculator apply the buffs, some
 * of which come from this same class. The find helpers at the end are shared by the commands and
 * queries, and log what is missing.
 */
using System.Runtime.CompilerServices;

namespace Velmorin.SharedRules;

/// <summary>
/// The rules of family members. This file: intimacy and blessing power, and what is registered with other features.
/// Beside it: what members add to fellows and to the village, their skills, skins, dates and gifts, what other features
/// ask, and the commands.
/// </summary>
public sealed partial class FamilyModule : IPeople
{
    /// <summary>
    /// The gift name has two uses: it registers the buff and is also the key under which a member's
    /// fixed bonuses are read. The two must stay equal, or the stored amounts are no longer found.
    /// </summary>
    const string FamilyBuffName = "Family", GiftsBuffName = RewardsApplier.GiftsBuffName, SkinsBuffName = "Skins";
    /// <summary>
    /// Doubles as the key in FixedIntimacyBonus, and FixedIntimacyBuff compares against it to
    /// decide whether walks count.
    /// </summary>
    const string RoamingBuffName = RoamingCommandProcessor.RoamingFixedIntimacyBonus;

    readonly RulesHost rules;

    /// <summary>
    /// The host's buff calculators must exist before this runs, since they are used at once. Other
    /// parts of the host, such as SkillModule and GoldCalculator, are read later, when a rule is
    /// called.
    /// </summary>
    public FamilyModule(RulesHost rules)
    {
        this.rules = rules;
        Skins = new FamilySkinRules(rules, this);
        // These three are passed by position: base multiplier, addition, final multiplier.
        rules.FellowAptitudeBuffCalculator.RegisterBuffs(FamilyBuffName,
            FellowAptitudeBaseMultBuff, FellowAptitudeAddBuff, FellowAptitudeFinalMultBuff);
        rules.FellowPowerBuffCalculator.RegisterBuffs(FamilyBuffName,
            FellowPowerBaseMultBuff, FellowPowerAddBuff, FellowPowerFinalMultBuff);
        rules.VillageBuildingBuffCalculator.RegisterBuffs(FamilyBuffName, finalMultBuff: BuildingIncomeBuildingSkillsBuff);
        // The lambda binds the source, so that one method can serve both gifts and walks.
        rules.FamilyIntimacyBuffCalculator.RegisterBuffs(GiftsBuffName,
            additionBuff: (profile, member) => FixedIntimacyBuff(GiftsBuffName, profile, member));
        rules.FamilyBlessingPowerBuffCalculator.RegisterBuffs(GiftsBuffName,
            additionBuff: (_, member) => FixedBlessingPowerBuff(GiftsBuffName, member));
        rules.FamilyIntimacyBuffCalculator.RegisterBuffs(RoamingBuffName,
            additionBuff: (profile, member) => FixedIntimacyBuff(RoamingBuffName, profile, member));
        rules.FamilyIntimacyBuffCalculator.RegisterBuffs(SkinsBuffName, additionBuff: FamilySkinBuffIntimacy);
        rules.FamilyBlessingPowerBuffCalculator.RegisterBuffs(SkinsBuffName, additionBuff: FamilySkinBuffBlessing);
        rules.ResourcesBuffCalculator.RegisterBuffs(FamilyBuffName,
            additionBuff: FamilyResourcesIncomeAdditionBuff, finalMultBuff: FamilyResourcesIncomeMultiplierBuff);
        rules.AmbassadorBuffCalculator.RegisterBuffs(FamilyBuffName,
            additionBuff: FamilyAmbassadorIncomeAdditionBuff, finalMultBuff: FamilyAmbassadorIncomeMultiplierBuff);
        rules.ArtifactLevelLimitBuffCalculator.RegisterBuffs(FamilyBuffName, additionBuff: FamilyArtifactLevelLimitAdditionBuff);
    }

    public FamilySkinRules Skins { get; }

    /// <summary>
    /// Rounded to a whole number after all buffs are applied. A member without config gives 0 and a
    /// log entry.
    /// </summary>
    public ulong GetIntimacy(VelmorinGameProfile profile, FamilyOwnedData ownedData) =>
        FindConfig(profile, ownedData.Id) is { } config
            ? RulesMath.RoundToUInt64(rules.FamilyIntimacyBuffCalculator.Evaluate(profile, ownedData, config.BaseIntimacy))
            : 0;

    public ulong GetBlessingPower(VelmorinGameProfile profile, FamilyOwnedData ownedData) =>
        FindConfig(profile, ownedData.Id) is { } config
            ? RulesMath.RoundToUInt64(rules.FamilyBlessingPowerBuffCalculator.Evaluate(profile, ownedData, config.BaseBlessingPower))
            : 0;

    /// <summary>
    /// Adds values already rounded for each member, so the total matches the sum of the single
    /// figures. The cast is needed because Sum has no overload for ulong.
    /// </summary>
    public decimal GetTotalIntimacy(VelmorinGameProfile profile) =>
        (profile.Family.Collection ?? []).Sum(member => (decimal)GetIntimacy(profile, member));

    public decimal GetTotalBlessingPower(VelmorinGameProfile profile) =>
        (profile.Family.Collection ?? []).Sum(member => (decimal)GetBlessingPower(profile, member));

    /// <summary>The member as the player has it and as the sheet describes it; says what is missing.</summary>
    bool TryFind(VelmorinGameProfile profile, string id, [NotNullWhen(true)] out FamilyOwnedData? member,
        [NotNullWhen(true)] out FamilyConfigData? config, [CallerMemberName] string caller = "")
    {
        // Needed because the config lookup is skipped when the member isn't owned, which also
        // means that just the first missing thing is logged.
        config = null;
        member = FindOwned(profile, id, caller);
        return member is not null && (config = FindConfig(profile, id, caller)) is not null;
    }

    /// <summary>
    /// The caller's name travels through the helpers, so the log names the rule that asked.
    /// </summary>
    FamilyOwnedData? FindOwned(VelmorinGameProfile profile, string id, [CallerMemberName] string caller = "")
    {
        var member = profile.Family.Collection?.Find(member => member.Id == id);
        if (member is null) LogUtil.LogError(this, $"No owned data for \"{id}\" in profile!", memberName: caller);
        return member;
    }

    FamilyConfigData? FindConfig(VelmorinGameProfile profile, string id, [CallerMemberName] string caller = "")
    {
        var config = GetConfigData(profile, id);
        if (config is null) LogUtil.LogError(this, $"Couldn't find config entry for \"{id}\"!", memberName: caller);
        return config;
    }

    /// <summary>Says whose condition is meant, for conditions that serve every member.</summary>
    static (string Old, string New)[] For(FamilyConfigData config) => [(UnlockableConfigEntity.FamilyIdPlace, config.Id)];
}
