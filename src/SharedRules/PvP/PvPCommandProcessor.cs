namespace Velmorin.SharedRules;

public sealed class PvPCommandProcessor(RulesHost rules) : FeatureCommandProcessor(rules)
{
    protected override void RegisterCommands()
    {
        Register<PvPUpgradeCounterCommand>();
        Register<PvPClaimCounterResourcesCommand>();
        Register<PvPChangeDeckCommand>();
        Register<PvPMotivateCommand>();
        Register<PvPFightCommand>();
        Register<PvPMarkDeckAsMotivateX20Command>();
    }
}
