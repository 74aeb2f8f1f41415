namespace Velmorin.SharedRules.Bank.Cards;

public sealed class MonthlyCardCommandProcessor(RulesHost rules) : FeatureCommandProcessor(rules)
{
    public override void RegisterCommands(RegisterCommand register)
    {
        base.RegisterCommands(register);
        Register<MonthlyCardBuyLotCommand>();
        Register<MonthlyCardClaimLotCommand>();
    }
}
