namespace Velmorin.SharedRules;

public sealed class FamilyCommandProcessor(RulesHost rules) : FeatureCommandProcessor(rules)
{
    protected override void RegisterCommands()
    {
        Register<FamilyUpgradeStellaLevelCommand>(Rules.FamilyModule.UpgradeStellaLevel);
        Register<FamilyUpgradeBlessingSkillCommand>(Rules.FamilyModule.UpgradeBlessingSkill);
        Register<FamilyUpgradeBondCommand>(Rules.FamilyModule.UpgradeBond);
        Register<FamilyUpgradeBuildingSkillCommand>(Rules.FamilyModule.UpgradeBuildingSkill);
        Register<FamilyDateCommand>(Rules.FamilyModule.Date);
        Register<FamilyMultiDateCommand>(Rules.FamilyModule.MultiDate);
        Register<FamilyGiftCommand>(Rules.FamilyModule.Gift);
        Register<FamilySetSkinCommand>(Rules.FamilyModule.SetSkin);
        Register<FamilyExchangeSkinCommand>(Rules.FamilyModule.Skins.ExchangeSkin);
        Register<FamilyUpgradeSkinCommand>(Rules.FamilyModule.Skins.UpgradeSkin);
        Register<FamilyUpgradeSkinSkillCommand>(Rules.FamilyModule.UpgradeSkinSkill);
        Register<FamilySetSeenSkinCommand>(Rules.FamilyModule.Skins.SetSeenSkin);
    }
}
