namespace Velmorin.SharedRules;

public sealed class LoveDirectCommandProcessor(RulesHost rules) : FeatureCommandProcessor(rules)
{
    protected override void RegisterCommands()
    {
        Register<LoveDirectSetCurrentStepCommand>();
        Register<LoveDirectUnlockGalleryCommand>();
        Register<LoveDirectSetChoiceCommand>();
        Register<LoveDirectBuyEnergyCommand>();
    }
}
