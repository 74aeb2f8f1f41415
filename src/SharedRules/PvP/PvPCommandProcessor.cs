namespace Velmorin.SharedRules.PvP;

public sealed class PvPCommandProcessor(RulesHost rules) : FeatureCommandProcessor(rules)
{
    public override void RegisterCommands(RegisterCommand register)
    {
        base.RegisterCommands(register);
        Register<PvPUpgradeCounterCommand>();
        Register<PvPClaimCounterResourcesCommand>();
        Register<PvPChangeDeckCommand>();
        Register<PvPMotivateCommand>();
        Register<PvPFightCommand>();
        Register<PvPMarkDeckAsMotivateX20Command>();
    }
}
