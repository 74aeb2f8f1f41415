namespace Velmorin.SharedRules;

public sealed class MonthlyCardCommandProcessor(RulesHost rules) : FeatureCommandProcessor(rules)
{
    protected override void RegisterCommands()
    {
        Register<MonthlyCardBuyLotCommand>();
        Register<MonthlyCardClaimLotCommand>();
    }
}
