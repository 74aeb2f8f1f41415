namespace Velmorin.SharedRules.Skills;

/// <summary>Decides what the skills of fellows and family members reach.</summary>
public sealed class SkillModule
{
    readonly RulesHost rules;

    public SkillModule(RulesHost rules) => this.rules = rules;

    /// <param name="buffingFellowId">The fellow who has the skill; empty when it is a family member's.</param>
    /// <param name="buffingFamilyMember">The family member who has the skill.</param>
    public bool FellowFitsBuffTarget(BuffTargetData? buffTarget, FellowOwnedData targetFellow, VelmorinGameProfile profile,
        string? buffingFellowId, FamilyOwnedData? buffingFamilyMember)
    {
        if (buffTarget?.Category != BuffCategory.Fellow)
        {
            return false;
        }

        if (rules.Config<FellowDataProvider>(profile).GetConfigData(targetFellow.Id) is not { } config)
        {
            LogUtil.LogError(this, $"Couldn't find config entry for \"{targetFellow.Id}\"!");
            return false;
        }

        var target = buffTarget.Target;
        switch (buffTarget.Filter)
        {
            case BuffFilter.None:
                return false;
            case BuffFilter.All:
                return true;
            case BuffFilter.Self:
                return !string.IsNullOrEmpty(buffingFellowId) && buffingFellowId == config.Id;
            case BuffFilter.Type:
                return EnumParser<CoreType>.TryConvert(target, out var type) && type == config.Type;
            case BuffFilter.Id:
                return IsSame(target, config.Id);
            case BuffFilter.Set:
                return IsSame(target, config.Set);
            case BuffFilter.Rarity:
                var rarity = rules.Config<FellowCommonDataProvider>(profile).GetRarity(config, targetFellow.StellaLevel, out _);
                return target.Split('/').Any(name => EnumParser<FellowRarity>.TryConvert(name.Trim(), out var wanted) && wanted == rarity);
            case BuffFilter.Gender:
                return EnumParser<Gender>.TryConvert(target, out var gender) && gender == config.Gender;
            default:
                LogUtil.LogError(this, $"Filter {buffTarget.Filter} not implemented");
                return false;
        }
    }

    public bool VillageBuildingFitsBuffTarget(SkillData skill, VillageBuildingConfigData building)
    {
        if (skill.BuffTarget is not { Category: BuffCategory.Building } buffTarget)
        {
            return false;
        }

        switch (buffTarget.Filter)
        {
            case BuffFilter.None:
                return false;
            case BuffFilter.All:
                return true;
            case BuffFilter.Type:
                return EnumParser<CoreType>.TryConvert(buffTarget.Target, out var type) && type == building.buildingCoreType;
            case BuffFilter.Id:
                return IsSame(buffTarget.Target, building.villageBuildingType.ToString());
            default:
                LogUtil.LogError(this, $"Filter {buffTarget.Filter} not implemented");
                return false;
        }
    }

    static bool IsSame(string one, string other) => string.Equals(one, other, StringComparison.InvariantCultureIgnoreCase);
}
