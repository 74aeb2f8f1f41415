namespace Velmorin.SharedRules.Roaming;

public sealed class RoamingCommandProcessor(RulesHost rules) : FeatureCommandProcessor(rules)
{
    public override void RegisterCommands(RegisterCommand register)
    {
        base.RegisterCommands(register);
        Register<RoamingCommand>();
        Register<RoamingShowBoundsCommand>();
        Register<RoamingGivePowerCommand>();
        Register<RoamingNextDateCommand>();
        Register<RoamingBuyDrinkCommand>();
        Register<RoamingTryItOutCommand>();
    }
}
