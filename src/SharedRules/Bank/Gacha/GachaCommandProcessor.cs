namespace Velmorin.SharedRules.Bank.Gacha;

public sealed class GachaCommandProcessor(RulesHost rules) : FeatureCommandProcessor(rules)
{
    public override void RegisterCommands(RegisterCommand register)
    {
        base.RegisterCommands(register);
        Register<GachaCommand>();
        Register<GachaApplyGuaranteedRewardCommand>();
    }
}
