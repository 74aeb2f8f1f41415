namespace Velmorin.SharedRules;

/// <summary>Enhance slots: each holds a bonus for wearers of one core type, which can be drawn anew.</summary>
public sealed partial class ArtifactsCommandProcessor
{
    /// <summary>Appends slots with drawn bonuses. The caller advances the seed.</summary>
    public static void GenerateArtifactsSkills(Constants constants, VelmorinGameProfile profile, int count, List<ArtifactEnhanceServerData> skills)
    {
        var random = new DeterministicRandom(profile.RandomSeed);
        for (var i = 0; i < count; i++)
        {
            var (coreType, value) = DrawEnhancement(random, constants, isAdvanced: false);
            skills.Add(new ArtifactEnhanceServerData { CoreType = coreType, Value = value });
        }
    }

    /// <summary>Each kind of draw gets dearer for the slot that it was made for.</summary>
    public static (string ResourceId, ulong Price) GetEnhancePrice(Constants constants, MathFunctions mathFunctions, ArtifactEnhanceServerData slot,
        bool isAdvanced)
    {
        var (formula, enhancements, resourceId) = isAdvanced
            ? (constants.ArtifactEnhanceAdvancedPrice(mathFunctions), slot.EnhanceCountAdvanced, ResourcesUtils.ArtifactAdvancedEnhanceResource)
            : (constants.ArtifactEnhanceGoldPrice(mathFunctions), slot.EnhanceCountGold, ResourcesUtils.Gold);
        return (resourceId, RulesMath.ToUInt64(formula.Evaluate(enhancements)));
    }

    /// <summary>The weights belong to the start value and the numbers after it.</summary>
    public static (List<int> Weights, int StartValue) GetEnhanceChances(Constants constants, bool isAdvanced) => isAdvanced
        ? (constants.artifact_chances_enhance_advanced_resource, constants.artifact_chances_enhance_advanced_resource_start_value)
        : (constants.artifact_chances_enhance_gold, constants.artifact_chances_enhance_gold_start_value);

    /// <summary>The result waits in the slot until it is accepted; another one takes its place.</summary>
    void Enhance(VelmorinGameProfile profile, ArtifactEnhanceCommand cmd)
    {
        if (!TryFind(profile, cmd.Uid, out var artifact)) return;
        var slot = artifact.Skills[cmd.Index];
        var constants = Rules.Config<Constants>(profile);
        var (resourceId, price) = GetEnhancePrice(constants, Rules.Config<MathFunctions>(profile), slot, cmd.IsAdvanced);
        if (!profile.TrySpendResource(resourceId, price, Rules, cmd))
        {
            LogError($"Not enough {resourceId} to enhance artifact {artifact.Id}");
            return;
        }
        slot.EnhanceCountAdvanced += cmd.IsAdvanced ? 1 : 0;
        slot.EnhanceCountGold += cmd.IsAdvanced ? 0 : 1;
        (slot.LastCoreTypeResult, slot.LastValueResult) = DrawEnhancement(new(profile.RandomSeed), constants, cmd.IsAdvanced);
        profile.AdvanceSeed();
        CountOne(profile.Statistic.ArtifactsEnhanceTotal, artifact.Id);
        profile.QuestsData.AddQuestProgressByType(QuestProgressTypes.ArtifactEnhance, 1);
        profile.QuestsData.AddQuestProgressByType(QuestProgressTypes.ArtifactsEnhance, 1);
    }

    void AcceptEnhance(VelmorinGameProfile profile, ArtifactAcceptEnhanceCommand cmd)
    {
        if (!TryFind(profile, cmd.Uid, out var artifact)) return;
        var slot = artifact.Skills[cmd.Index];
        if (slot.LastCoreTypeResult == CoreType.No)
        {
            LogError($"There is no result to accept for skill {cmd.Index} of artifact {cmd.Uid}");
            return;
        }
        (slot.CoreType, slot.Value) = (slot.LastCoreTypeResult, slot.LastValueResult);
        (slot.LastCoreTypeResult, slot.LastValueResult) = (CoreType.No, 0);
        CheckFellowPower(profile, cmd);
        CountOne(profile.Statistic.ArtifactActivateSkillsTotal, artifact.Id);
    }

    static (CoreType CoreType, int Value) DrawEnhancement(DeterministicRandom random, Constants constants, bool isAdvanced)
    {
        var (weights, startValue) = GetEnhanceChances(constants, isAdvanced);
        var coreType = (CoreType)random.Next((int)CoreType.Diligent, (int)CoreType.Unfettered + 1);
        var values = Enumerable.Range(startValue, weights.Count).ToList();
        return (coreType, RandomUtils.ChooseByWeight(values, weights, random.Next(0, 10000)));
    }

    static void CountOne(SortedTextMap<ulong> totals, string artifactId) => totals[artifactId] = totals.GetValueOrDefault(artifactId) + 1;
}
