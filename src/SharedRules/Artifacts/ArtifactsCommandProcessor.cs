namespace Velmorin.SharedRules.Artifacts;

public sealed class ArtifactsCommandProcessor(RulesHost rules) : FeatureCommandProcessor(rules)
{
    public override void RegisterCommands(RegisterCommand register)
    {
        base.RegisterCommands(register);
        Register<UnequipCommand>();
        Register<EquipCommand>();
        Register<RecycleCommand>();
        Register<ArtifactUpgradeCommand>();
        Register<ArtifactEnhanceCommand>();
        Register<ArtifactAcceptEnhanceCommand>();
        Register<ArtifactAwakenCommand>();
        Register<ArtifactMateriaActivateCommand>();
        Register<ArtifactMateriaUpgradeCommand>();
        Register<ArtifactMateriaLimitBreakCommand>();
    }

    /// <summary>Appends enhance slots of a new artifact. The caller advances the seed.</summary>
    public static void GenerateArtifactsSkills(Constants constants, VelmorinGameProfile profile, int count, List<ArtifactEnhanceServerData> skills)
    {
        var random = new DeterministicRandom(profile.RandomSeed);
        for (var i = 0; i < count; i++)
        {
            var (coreType, value) = DrawEnhancement(random, constants.artifact_chances_enhance_gold,
                constants.artifact_chances_enhance_gold_start_value);
            skills.Add(new ArtifactEnhanceServerData { CoreType = coreType, Value = value });
        }
    }

    /// <summary>The weights belong to the start value and the numbers after it.</summary>
    static (CoreType CoreType, int Value) DrawEnhancement(DeterministicRandom random, List<int> weights, int startValue)
    {
        var coreType = (CoreType)random.Next((int)CoreType.Diligent, (int)CoreType.Unfettered + 1);
        var values = Enumerable.Range(startValue, weights.Count).ToList();
        return (coreType, RandomUtils.ChooseByWeight(values, weights, random.Next(0, 10000)));
    }
}
