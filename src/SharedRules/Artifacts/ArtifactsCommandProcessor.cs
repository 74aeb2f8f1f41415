/*
 * Carries out the player's artifact commands by changing the owned artifacts in the profile.
 * RegisterCommands ties each command type to its handler. Most handlers here look the artifact up
 * through TryFind, and a failed lookup or check is logged and ends the command with nothing
 * changed. Upgrade and Awaken keep one order: find, check the limit, pay, then raise the level, so
 * that a refusal costs nothing. The static price methods serve both paying and recycling, which
 * keeps the refund equal to what was spent under the present configs.
 */
using Microsoft.Extensions.Logging;

namespace Velmorin.SharedRules;

/// <summary>
/// What the player does with artifacts. This file: wearing, recycling, levels and awakening; beside it: enhance slots,
/// materias, and what artifacts add to fellows.
/// </summary>
public sealed partial class ArtifactsCommandProcessor : FeatureCommandProcessor
{
    /// <summary>Some of the lines in the log begin with it.</summary>
    internal const string Tag = $"[{nameof(ArtifactsCommandProcessor)}] ";

    public ArtifactsCommandProcessor(RulesHost rules) : base(rules) => RegisterBuffs();

    protected override void RegisterCommands()
    {
        Register<UnequipCommand>(Unequip);
        Register<EquipCommand>(Equip);
        Register<RecycleCommand>(Recycle);
        Register<ArtifactUpgradeCommand>(Upgrade);
        Register<ArtifactEnhanceCommand>(Enhance);
        Register<ArtifactAcceptEnhanceCommand>(AcceptEnhance);
        Register<ArtifactAwakenCommand>(Awaken);
        Register<ArtifactMateriaActivateCommand>(ActivateMateria);
        Register<ArtifactMateriaUpgradeCommand>(UpgradeMateria);
        Register<ArtifactMateriaLimitBreakCommand>(LimitBreakMateria);
    }

    /// <summary>The same for every level; more than anybody can pay for an artifact that isn't there.</summary>
    public static ulong GetUpgradePrice(VelmorinGameProfile profile, ArtifactsConfigProvider configs, string uid) =>
        TryFind(profile, configs, uid, out _, out var config) ? config.UpgradePrice : ulong.MaxValue;

    /// <summary>
    /// The cast drops any fraction of the buff: with a MaxLevel of 100 and a buff of 2.9 the limit
    /// is 102.
    /// </summary>
    public static int GetArtifactMaxLevel(VelmorinGameProfile profile, ArtifactConfigData config, ArtifactLevelLimitBuffCalculator levelLimit) =>
        config.MaxLevel + (int)levelLimit.Evaluate(profile, config, 0);

    /// <summary>
    /// Takes the level before the awakening, so the first one is priced with 0 and the step from 2
    /// to 3 with 2. ResourcesForRecycle counts in the same way; change both together.
    /// </summary>
    public static ulong GetAwakenPrice(Constants constants, MathFunctions mathFunctions, int awakenLevel) =>
        RulesMath.ToUInt64(constants.ArtifactAwakenPrice(mathFunctions).Evaluate(awakenLevel));

    /// <summary>What recycling gives back: all that levels and awakenings have cost, and the artifact's own worth.</summary>
    public static (ulong Upgrade, ulong Awaken) ResourcesForRecycle(VelmorinGameProfile profile, Constants constants,
        ArtifactsConfigProvider configs, MathFunctions mathFunctions, IEnumerable<string> uids)
    {
        var (upgrade, awaken) = (0UL, 0UL);
        // A repeated id would be refunded twice without Distinct, since callers may pass any
        // sequence.
        foreach (var uid in uids.Distinct())
        {
            // An id without an owned artifact or a config row has been logged by TryFind and adds
            // nothing to the sums.
            if (!TryFind(profile, configs, uid, out var artifact, out var config)) continue;
            foreach (var reward in config.ResourcesForRecycle)
            {
                var value = reward.Count;
                switch (reward.RewardId)
                {
                    case ResourcesUtils.ArtifactUpgradeResource:
                        upgrade += value;
                        break;
                    case ResourcesUtils.ArtifactAwakenResource:
                        awaken += value;
                        break;
                    // Only the two artifact resources have a sum to go to; a reward of another
                    // kind is logged and left out of the result.
                    default:
                        LogError($"Unknown resource {reward.RewardId} for recycle");
                        break;
                }
            }
            // Level counts from 1 and the price is flat, so level 5 at a price of 100 gives back 4
            // * 100 = 400. A level below 1 must not get here, because the difference is cast to an
            // unsigned number.
            upgrade += config.UpgradePrice * (ulong)(artifact.Level - 1);
            // Adds up the price of each awakening made: awaken level 3 gives back the prices for
            // 0, 1 and 2.
            for (var level = 0; level < artifact.AwakenLevel; level++) awaken += GetAwakenPrice(constants, mathFunctions, level);
        }
        return (upgrade, awaken);
    }

    internal static void LogError(string text) => LogUtil.LogLine(LogLevel.Error, text);

    internal static string NoConfig(string id) => $"Can not find artifact with id {id} in configs";

    /// <summary>
    /// One pass keeps the rule that a fellow wears at most one artifact. The named artifact goes to
    /// the fellow, even from another wearer, whatever else that fellow wore is freed, and the rest
    /// keep their owner. If F wears A and the command names B, A ends with no owner and B with F.
    /// </summary>
    void Equip(VelmorinGameProfile profile, EquipCommand cmd)
    {
        foreach (var artifact in profile.Artifacts.OwnedArtifacts)
        {
            artifact.OwnerFellowId = artifact.UId == cmd.Uid ? cmd.FellowId
                : artifact.OwnerFellowId == cmd.FellowId ? ""
                : artifact.OwnerFellowId;
        }
        // Comes after the loop, when both the old and the new artifact have their final owners.
        CheckFellowPower(profile, cmd);
    }

    /// <summary>
    /// Needs no config row, so it uses the lookup that searches the profile alone; an unknown id is
    /// logged and changes nothing.
    /// </summary>
    void Unequip(VelmorinGameProfile profile, UnequipCommand cmd)
    {
        if (TryFind(profile, cmd.Uid, out var artifact, Tag)) artifact.OwnerFellowId = "";
    }

    void Recycle(VelmorinGameProfile profile, RecycleCommand cmd)
    {
        // Who names an artifact twice has it only once.
        var uids = cmd.uids.ToHashSet();
        if (uids.Count == 0)
        {
            LogError($"{Tag}{Tag}Can not recycle empty artifacts list");
            return;
        }
        // The refund is worked out before the removal below, because it reads level and awaken
        // level from the owned artifacts.
        var (upgrade, awaken) = ResourcesForRecycle(profile, Rules.Config<Constants>(profile),
            Rules.Config<ArtifactsConfigProvider>(profile), Rules.Config<MathFunctions>(profile), uids);
        profile.AddResource(ResourcesUtils.ArtifactUpgradeResource, upgrade, Rules, cmd);
        profile.AddResource(ResourcesUtils.ArtifactAwakenResource, awaken, Rules, cmd);
        profile.Artifacts.OwnedArtifacts.RemoveAll(artifact => uids.Contains(artifact.UId));
        profile.Statistic.ArtifactsRecycleTotal += (ulong)uids.Count;
    }

    void Upgrade(VelmorinGameProfile profile, ArtifactUpgradeCommand cmd)
    {
        // TryFind has already logged what is missing, so the handler just leaves.
        if (!TryFind(profile, cmd.Uid, out var artifact, out var config)) return;
        // The limit includes the level limit buff, so an artifact may stand above the MaxLevel of
        // its row.
        if (artifact.Level >= GetArtifactMaxLevel(profile, config, Rules.ArtifactLevelLimitBuffCalculator))
        {
            LogError($"configData.max_level >= serverData.level for {config.Id}");
            return;
        }
        // Paying is the last thing that can refuse; what follows must not fail, or the player
        // would have paid for nothing.
        if (!profile.TrySpendResource(ResourcesUtils.ArtifactUpgradeResource, config.UpgradePrice, Rules, cmd))
        {
            LogError($"Not enough {ResourcesUtils.ArtifactUpgradeResource} to upgrade artifact {artifact.Id}");
            return;
        }
        artifact.Level++;
        profile.QuestsData.AddQuestProgressByType(QuestProgressTypes.ArtifactsLevelUp, 1);
        profile.Statistic.ArtifactLevelUpTotal++;
        CheckFellowPower(profile, cmd);
    }

    void Awaken(VelmorinGameProfile profile, ArtifactAwakenCommand cmd)
    {
        if (!TryFind(profile, cmd.Uid, out var artifact, out var config)) return;
        if (artifact.AwakenLevel >= config.AwakenCount)
        {
            LogError($"Artifact {artifact.Id} can not awaken above level {config.AwakenCount}");
            return;
        }
        var constants = Rules.Config<Constants>(profile);
        // Read before AwakenLevel is raised, since the price belongs to the level that is being
        // left.
        var price = GetAwakenPrice(constants, Rules.Config<MathFunctions>(profile), artifact.AwakenLevel);
        if (!profile.TrySpendResource(ResourcesUtils.ArtifactAwakenResource, price, Rules, cmd))
        {
            LogError($"Not enough {ResourcesUtils.ArtifactAwakenResource} to awaken artifact {artifact.Id}");
            return;
        }
        artifact.AwakenLevel++;
        // The list names levels reached, so this must follow the increment: with 3 in the list,
        // the step from 2 to 3 adds one slot to the artifact's Skills.
        if (config.AwakenLevelsAddSkill.Contains(artifact.AwakenLevel)) GenerateArtifactsSkills(constants, profile, 1, artifact.Skills);
        // Runs after each successful awakening, with or without a new slot; a refused one leaves
        // the seed as it was.
        profile.AdvanceSeed();
    }

    void CheckFellowPower(VelmorinGameProfile profile, CommandDataBase cmd) =>
        Rules.FellowModule.CheckFellowPower(profile, cmd, reportIncome: false);

    ArtifactConfigData? FindConfig(VelmorinGameProfile profile, OwnedArtifactData artifact, string tag = "") =>
        FindConfig(Rules.Config<ArtifactsConfigProvider>(profile), artifact, tag);

    /// <summary>
    /// Fills in the configs that hold for this profile and leaves the search to the static
    /// overload.
    /// </summary>
    bool TryFind(VelmorinGameProfile profile, string uid, [NotNullWhen(true)] out OwnedArtifactData? artifact,
        [NotNullWhen(true)] out ArtifactConfigData? config) =>
        TryFind(profile, Rules.Config<ArtifactsConfigProvider>(profile), uid, out artifact, out config);

    /// <summary>The artifact as the player has it and as the sheet describes it; says what is missing.</summary>
    static bool TryFind(VelmorinGameProfile profile, ArtifactsConfigProvider configs, string uid,
        [NotNullWhen(true)] out OwnedArtifactData? artifact, [NotNullWhen(true)] out ArtifactConfigData? config)
    {
        // The config is looked up only for an artifact that was found, so one failure logs one
        // error. When the row is missing, the result is false although artifact is set; callers
        // may rely on the two values only after true.
        config = TryFind(profile, uid, out artifact) ? FindConfig(configs, artifact) : null;
        return config is not null;
    }

    static bool TryFind(VelmorinGameProfile profile, string uid, [NotNullWhen(true)] out OwnedArtifactData? artifact, string tag = "")
    {
        artifact = profile.Artifacts.OwnedArtifacts.Find(owned => owned.UId == uid);
        if (artifact is null) LogError($"{tag}Can not find artifact with id {uid} in profile");
        return artifact is not null;
    }

    /// <summary>
    /// Searches by Id, the kind of artifact, not by UId, which names the single piece in the
    /// profile. Returns null after logging when the sheet has no such row.
    /// </summary>
    static ArtifactConfigData? FindConfig(ArtifactsConfigProvider configs, OwnedArtifactData artifact, string tag = "")
    {
        var config = configs.artifacts.GetValueOrDefault(artifact.Id);
        if (config is null) LogError(tag + NoConfig(artifact.Id));
        return config;
    }
}
