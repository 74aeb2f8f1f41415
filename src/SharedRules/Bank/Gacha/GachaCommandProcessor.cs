namespace Velmorin.SharedRules;

public sealed class GachaCommandProcessor(RulesHost rules) : FeatureCommandProcessor(rules)
{
    protected override void RegisterCommands()
    {
        Register<GachaCommand>();
        Register<GachaApplyGuaranteedRewardCommand>();
    }
}
