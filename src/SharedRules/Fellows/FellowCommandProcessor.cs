namespace Velmorin.SharedRules.Fellows;

public sealed class FellowCommandProcessor(RulesHost rules) : FeatureCommandProcessor(rules)
{
    public override void RegisterCommands(RegisterCommand register)
    {
        base.RegisterCommands(register);
        Register<FellowLevelUpCommand>();
        Register<FellowLimitBreakCommand>();
        Register<FellowUpgradeSkillCommand>();
        Register<FellowUpgradeSkinSkillCommand>();
        Register<FellowUpgradeAwakenLevelCommand>();
        Register<FellowUpgradeStellaLevelCommand>();
        Register<FellowSetSkinCommand>();
        Register<FellowExchangeSkinCommand>();
        Register<FellowUpgradeSkinCommand>();
        Register<FellowSetSeenSkinCommand>();
    }
}
