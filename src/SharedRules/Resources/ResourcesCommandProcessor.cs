namespace Velmorin.SharedRules.Resources;

public sealed class ResourcesCommandProcessor(RulesHost rules) : FeatureCommandProcessor(rules)
{
    public override void RegisterCommands(RegisterCommand register)
    {
        base.RegisterCommands(register);
        Register<UseResourceCommand>();
        Register<UseSelectCommand>();
        Register<RestoreResourceCommand>();
        Register<AddRewardCommand_FORTESTS>();
        Register<AddResourceCommand_FORTESTS>();
        Register<SpendResourceCommand_FORTESTS>();
    }
}
