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
}
