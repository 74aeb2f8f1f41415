namespace Velmorin.SharedRules.Romance.LoveDirect;

public sealed class LoveDirectCommandProcessor(RulesHost rules) : FeatureCommandProcessor(rules)
{
    public override void RegisterCommands(RegisterCommand register)
    {
        base.RegisterCommands(register);
        Register<LoveDirectSetCurrentStepCommand>();
        Register<LoveDirectUnlockGalleryCommand>();
        Register<LoveDirectSetChoiceCommand>();
        Register<LoveDirectBuyEnergyCommand>();
    }
}
