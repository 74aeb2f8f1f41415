namespace Velmorin.SharedRules.Bank.Summon;

public sealed class SummonCommandProcessor(RulesHost rules) : FeatureCommandProcessor(rules)
{
    public override void RegisterCommands(RegisterCommand register)
    {
        base.RegisterCommands(register);
        Register<SummonCommand>();
    }
}
