namespace Velmorin.SharedRules.Family;

public sealed class FamilyCommandProcessor(RulesHost rules) : FeatureCommandProcessor(rules)
{
    public override void RegisterCommands(RegisterCommand register)
    {
        base.RegisterCommands(register);
        Register<FamilyUpgradeStellaLevelCommand>();
        Register<FamilyUpgradeBlessingSkillCommand>();
        Register<FamilyUpgradeBondCommand>();
        Register<FamilyUpgradeBuildingSkillCommand>();
        Register<FamilyDateCommand>();
        Register<FamilyMultiDateCommand>();
        Register<FamilyGiftCommand>();
        Register<FamilySetSkinCommand>();
        Register<FamilyExchangeSkinCommand>();
        Register<FamilyUpgradeSkinCommand>();
        Register<FamilyUpgradeSkinSkillCommand>();
        Register<FamilySetSeenSkinCommand>();
    }
}
