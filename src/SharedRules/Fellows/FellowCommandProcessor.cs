namespace Velmorin.SharedRules;

public sealed class FellowCommandProcessor(RulesHost rules) : FeatureCommandProcessor(rules)
{
    protected override void RegisterCommands()
    {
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
