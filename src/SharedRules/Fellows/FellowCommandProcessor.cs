namespace Velmorin.SharedRules.Fellows;

public sealed class FellowCommandProcessor(RulesHost rules) : FeatureCommandProcessor(rules)
{
    public override void RegisterCommands(RegisterCommand register)
    {
        base.RegisterCommands(register);
        Register<FellowLevelUpCommand>(Rules.FellowModule.LevelUp);
        Register<FellowLimitBreakCommand>(Rules.FellowModule.LimitBreak);
        Register<FellowUpgradeSkillCommand>(Rules.FellowModule.UpgradeSkill);
        Register<FellowUpgradeSkinSkillCommand>(Rules.FellowModule.UpgradeSkinSkill);
        Register<FellowUpgradeAwakenLevelCommand>(Rules.FellowModule.UpgradeAwakenLevel);
        Register<FellowUpgradeStellaLevelCommand>(Rules.FellowModule.UpgradeStellaLevel);
        Register<FellowSetSkinCommand>(Rules.FellowModule.SetSkin);
        Register<FellowExchangeSkinCommand>(Rules.FellowModule.Skins.ExchangeSkin);
        Register<FellowUpgradeSkinCommand>(Rules.FellowModule.Skins.UpgradeSkin);
        Register<FellowSetSeenSkinCommand>(Rules.FellowModule.Skins.SetSeenSkin);
    }
}
