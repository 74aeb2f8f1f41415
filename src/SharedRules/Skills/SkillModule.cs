using System.Runtime.CompilerServices;

namespace Velmorin.SharedRules;

/// <summary>Decides what the skills of fellows and family members reach.</summary>
public sealed class SkillModule
{
    readonly RulesHost rules;

    public SkillModule(RulesHost rules) => this.rules = rules;

    public bool FamilyFitsBuffTarget(BuffTargetData? buffTarget, FamilyOwnedData targetMember, VelmorinGameProfile profile)
    {
        if (buffTarget?.Category != BuffCategory.Family) return false;
        if (rules.Config<FamilyDataProvider>(profile).GetConfigData(targetMember.Id) is not { } config)
        {
            LogUtil.LogError(this, $"Couldn't find config entry for \"{targetMember.Id}\"!");
            return false;
        }
        return buffTarget.Filter switch
        {
            BuffFilter.None => false,
            BuffFilter.All => true,
            BuffFilter.Id => IsSame(buffTarget.Target, config.Id),
            BuffFilter.Rarity => ListsRarity(buffTarget.Target,
                rules.Config<FamilyCommonDataProvider>(profile).GetRarity(config, targetMember.StellaLevel, out _)),
            _ => NotImplemented(buffTarget),
        };
    }

    /// <param name="buffingFellowId">The fellow who has the skill; empty when it is a family member's.</param>
    /// <param name="buffingFamilyMember">The family member who has the skill.</param>
    public bool FellowFitsBuffTarget(BuffTargetData? buffTarget, FellowOwnedData targetFellow, VelmorinGameProfile profile,
        string? buffingFellowId, FamilyOwnedData? buffingFamilyMember)
    {
        if (buffTarget?.Category != BuffCategory.Fellow) return false;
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
                return ListsRarity(target, rules.Config<FellowCommonDataProvider>(profile).GetRarity(config, targetFellow.StellaLevel, out _));
            case BuffFilter.Gender:
                return EnumParser<Gender>.TryConvert(target, out var gender) && gender == config.Gender;
            case BuffFilter.Blessed:
                return GetBlessedFellows(buffTarget, profile, buffingFamilyMember).Contains(config.Id);
            default:
                return NotImplemented(buffTarget);
        }
    }

    /// <summary>The fellows of a skill for those whom a family member blesses: a certain one, or the one who has the skill.</summary>
    public IReadOnlyList<string> GetBlessedFellows(BuffTargetData buffTarget, VelmorinGameProfile profile, FamilyOwnedData? buffingFamilyMember)
    {
        var member = buffTarget.Target == UnlockableConfigEntity.FamilyIdPlace
            ? buffingFamilyMember
            : profile.Family.Collection?.Find(member => member.Id == buffTarget.Target);
        return rules.Config<FamilyDataProvider>(profile)
            .GetFellowIdsBlessedByFamilyMember(member, profile, rules.QuestProgressController) ?? [];
    }

    public bool VillageBuildingFitsBuffTarget(SkillData skill, VillageBuildingConfigData building) =>
        BuildingFitsBuffTarget(skill.BuffTarget, building);

    public bool BuildingFitsBuffTarget(BuffTargetData? buffTarget, VillageBuildingConfigData building) =>
        buffTarget?.Category == BuffCategory.Building && buffTarget.Filter switch
        {
            BuffFilter.None => false,
            BuffFilter.All => true,
            BuffFilter.Type => EnumParser<CoreType>.TryConvert(buffTarget.Target, out var type) && type == building.buildingCoreType,
            BuffFilter.Id => IsSame(buffTarget.Target, building.villageBuildingType.ToString()),
            _ => NotImplemented(buffTarget),
        };

    public bool AmbassadorFitsBuffTarget(SkillData skill, AmbassadorServerData ambassador, StatBuffCalculationType calculation) =>
        TargetOf(skill, BuffCategory.Embassy, calculation) is { } buffTarget && buffTarget.Filter switch
        {
            BuffFilter.None => false,
            BuffFilter.All => true,
            BuffFilter.Type => IsSame(buffTarget.Target, ambassador.CoreType.ToString()),
            BuffFilter.Gender => buffTarget.Target.Contains("female", StringComparison.Ordinal) == ambassador.IsFemale,
            _ => NotImplemented(buffTarget),
        };

    public bool ArtifactFitsBuffTarget(SkillData skill, ArtifactConfigData artifact, StatBuffCalculationType calculation) =>
        TargetOf(skill, BuffCategory.Artifact, calculation) is { } buffTarget && buffTarget.Filter switch
        {
            BuffFilter.None => false,
            BuffFilter.All => true,
            BuffFilter.Id => IsSame(buffTarget.Target, artifact.Id),
            BuffFilter.Rarity => ListsRarity(buffTarget.Target, artifact.Rarity),
            _ => NotImplemented(buffTarget),
        };

    /// <summary>For resources the skill's buff type lists the commands whose gains it raises.</summary>
    public bool ResourceFitsBuffTarget(SkillData skill, ResourcesBuffData resource, StatBuffCalculationType calculation) =>
        TargetOf(skill, BuffCategory.Resource, calculation) is { } buffTarget &&
        skill.BuffType.Split(',').Contains(resource.CommandType) && buffTarget.Filter switch
        {
            BuffFilter.None => false,
            BuffFilter.All => true,
            BuffFilter.Id => IsSame(buffTarget.Target, resource.ResourceId),
            _ => NotImplemented(buffTarget),
        };

    static BuffTargetData? TargetOf(SkillData skill, BuffCategory category, StatBuffCalculationType calculation) =>
        skill.BuffTarget?.Category == category && skill.BuffCalculation == calculation ? skill.BuffTarget : null;

    bool NotImplemented(BuffTargetData buffTarget, [CallerMemberName] string caller = "")
    {
        LogUtil.LogError(this, $"Filter {buffTarget.Filter} not implemented", memberName: caller);
        return false;
    }

    /// <summary>Reads "SR/SSR"; what is no rarity counts for nothing.</summary>
    static bool ListsRarity(string list, FellowRarity rarity) =>
        list.Split('/').Any(name => EnumParser<FellowRarity>.TryConvert(name.Trim(), out var listed) && listed == rarity);

    static bool IsSame(string one, string other) => string.Equals(one, other, StringComparison.InvariantCultureIgnoreCase);
}
