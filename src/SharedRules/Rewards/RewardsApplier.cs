/*
 * Hands rewards over to the player's profile. The list overload feeds rewards one by one to the
 * single overload, which switches on Kind and calls the method for that type; the ones for people
 * and skins are in the other part of the class, the ones for resources, artifacts, scene actions
 * and customization items here. Rewards are applied in list order and see what earlier ones did,
 * so a fellow listed twice joins first and then arrives as a duplicate. Nothing is rolled back
 * when one throws.
 */
using System.Runtime.CompilerServices;

namespace Velmorin.SharedRules;

/// <summary>
/// Gives rewards to the player, each in the way of its type. What can't be given is logged and left out; only a type
/// that nobody knows and a value that is no number fail, and what was given before stays.
/// </summary>
public sealed partial class RewardsApplier
{
    /// <summary>Under this name a family member keeps what rewards added.</summary>
    public const string GiftsBuffName = "Gifts";

    /// <summary>
    /// Source of the config for a profile and of the modules that recompute powers and income.
    /// </summary>
    readonly RulesHost rules;

    public RewardsApplier(RulesHost rules) => this.rules = rules;

    public void ApplyRewards(VelmorinGameProfile profile, IEnumerable<RewardBase> rewards, CommandDataBase command)
    {
        // The sequence is walked once, while the profile is already changing; a lazy query that
        // reads the profile would see those changes.
        foreach (var reward in rewards) ApplyRewards(profile, reward, command);
    }

    public void ApplyRewards(VelmorinGameProfile profile, RewardBase reward, CommandDataBase command)
    {
        var id = reward.RewardId;
        switch (reward.Kind)
        {
            case RewardType.Resource:
                // Count is parsed before the call, so a negative or non-numeric value throws
                // before this reward changes anything.
                ApplyResourceReward(profile, id, reward.Count, command);
                break;
            case RewardType.Fellow:
                // The value isn't passed on: "fellow,a,3" is one grant of a, not three.
                ApplyFellowReward(profile, id, command);
                break;
            case RewardType.FellowSkin:
                ApplyFellowSkinReward(profile, id, command);
                break;
            case RewardType.FellowBuff:
                GivePowerToFellow(profile, id, Number(), command);
                break;
            case RewardType.Family:
                ApplyFamilyReward(profile, id, command);
                break;
            case RewardType.FamilySkin:
                ApplyFamilySkinReward(profile, id);
                break;
            case RewardType.FamilyBuffIntimacy:
                GiveIntimacyToFamily(profile, id, Number(), command);
                break;
            case RewardType.FamilyBuffBlessing:
                GiveBlessingToFamily(profile, id, Number(), command);
                break;
            case RewardType.Artifact:
                ApplyArtifactReward(profile, id);
                break;
            case RewardType.InteractiveSceneAction:
                ApplyInteractiveSceneActionReward(profile, id);
                break;
            case RewardType.CustomizationItem:
                ApplyCustomizationItemReward(profile, id);
                break;
            default:
                // Logged as well as thrown, so the type is on record even if a caller catches the
                // exception.
                LogUtil.LogError(this, $"Unknown reward type: {reward.RewardType}.");
                throw new NotImplementedException($"Unknown reward type: {reward.RewardType}.");
        }

        // Signed and 32 bits wide, unlike Count: "-5" is accepted, while "3000000000" throws an
        // OverflowException. Being a local function, it runs only for the types that need a
        // number.
        int Number() => int.Parse(reward.RewardValue, CultureInfo.InvariantCulture);
    }

    /// <summary>The id without the prefix, if it has it.</summary>
    public static string ParseFragment(string id, string prefix) =>
        id.StartsWith(prefix, StringComparison.Ordinal) ? id[prefix.Length..] : id;

    void ApplyResourceReward(VelmorinGameProfile profile, string id, ulong count, CommandDataBase command)
    {
        profile.AddResource(id, count, rules, command);
        // Only the exact Vip id goes on to the loop; any other resource is finished here.
        if (id != ResourcesUtils.Vip) return;
        // The event shops count the same points by themselves.
        foreach (var resourceId in rules.Config<ResourcesConfigProvider>(profile).resources.Keys)
        {
            // The whole count goes to every resource with this prefix and isn't shared out: 50
            // points with two such resources add 50 to Vip and 50 to each of the two. AddResource
            // is called directly, so the copies don't start this loop again.
            if (resourceId.StartsWith(ResourcesUtils.VipTemporaryPrefix, StringComparison.Ordinal))
            {
                profile.AddResource(resourceId, count, rules, command);
            }
        }
    }

    void ApplyArtifactReward(VelmorinGameProfile profile, string id)
    {
        if (!rules.Config<ArtifactsConfigProvider>(profile).artifacts.TryGetValue(id, out var config))
        {
            LogUtil.LogError(this, $"Artifact with ID {id} not found in config.");
            return;
        }
        // The UId joins id and current seed: "ring" at seed 42 becomes "ring_42". It is how two
        // artifacts with the same Id are told apart.
        var artifact = new OwnedArtifactData
        {
            UId = string.Create(CultureInfo.InvariantCulture, $"{id}_{profile.RandomSeed}"),
            Id = id,
            Level = 1,
        };
        ArtifactsCommandProcessor.GenerateArtifactsSkills(rules.Config<Constants>(profile), profile, config.BaseSkillsCount, artifact.Skills);
        profile.Artifacts.OwnedArtifacts.Add(artifact);
        // Must come after the UId is built and before the next artifact is given, or two copies in
        // one list would get the same UId.
        profile.AdvanceSeed();

        // The list holds an id once, however many copies come, while the counter below rises with
        // each artifact given.
        if (!profile.Statistic.ArtifactUniqueTotal.Contains(id)) profile.Statistic.ArtifactUniqueTotal.Add(id);
        profile.Statistic.ArtifactMaximumTotal++;
    }

    void ApplyInteractiveSceneActionReward(VelmorinGameProfile profile, string id)
    {
        // A malformed id was already logged by the split, under this method's name.
        if (SplitSceneAction(id) is not var (sceneId, poseId, actionId)) return;
        if (!rules.Config<InteractiveSceneDataProvider>(profile).TryGetPoses(sceneId, out var poses))
        {
            LogUtil.LogError(this, $"Couldn't find interactive scene \"{sceneId}\"!");
            return;
        }
        // Scene and pose are checked against config before EnsurePose touches the profile, so a
        // wrong id leaves no trace there.
        if (!poses.Any(pose => pose.PoseId == poseId))
        {
            LogUtil.LogError(this, $"Couldn't find pose \"{poseId}\" in interactive scene \"{sceneId}\"!");
            return;
        }
        var action = InteractiveSceneCommandProcessor.EnsurePose(profile, sceneId, poseId).Actions.GetOrNew(actionId);
        // An owned action is only reported; setting the flag again changes nothing.
        if (action.Owned)
        {
            LogUtil.LogError(this,
                $"Action \"{actionId}\" already owned for interactive scene \"{sceneId}\" pose \"{poseId}\"!");
        }
        action.Owned = true;
    }

    void ApplyCustomizationItemReward(VelmorinGameProfile profile, string id)
    {
        if (SplitCustomizationItem(id) is not var (characterId, slotId, itemId)) return;
        var items = profile.CharacterCustomization.OwnedItems.GetOrNew(characterId);
        // The character is the key of the collection, so the entry needs just slot and item:
        // "hero_hat_red_2" is stored under "hero" as "hat/red_2".
        var item = $"{slotId}/{itemId}";
        // Keeps an item from being listed twice for the same character.
        if (items.Contains(item))
        {
            LogUtil.LogError(this, $"Item {item} already owned for character {characterId}!");
            return;
        }
        items.Add(item);
    }

    (string, string, string)? SplitSceneAction(string id, [CallerMemberName] string caller = "") =>
        SplitInThree(id, "interactive scene action", "sceneId_poseId_actionId", caller);

    (string, string, string)? SplitCustomizationItem(string id, [CallerMemberName] string caller = "") =>
        SplitInThree(id, "customization item", "characterId_slotId_itemId", caller);

    /// <summary>Only the last part may hold a "_" itself.</summary>
    (string, string, string)? SplitInThree(string id, string kind, string form, string caller)
    {
        // Splitting stops after the second "_": "a_b_c_d" gives "a", "b" and "c_d". With fewer
        // than two, as in "a_b", the pattern fails and the caller gets null after the log entry.
        if (id.Split('_', 3) is [var first, var second, var third]) return (first, second, third);
        LogUtil.LogError(this, $"Invalid {kind} reward id: \"{id}\"; format is {form}", memberName: caller);
        return null;
    }
}
