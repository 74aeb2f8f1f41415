namespace Velmorin.SharedRules.Bank.Purchases;

public sealed class PurchasesCommandProcessor(RulesHost rules) : FeatureCommandProcessor(rules)
{
    public override void RegisterCommands(RegisterCommand register)
    {
        base.RegisterCommands(register);
        Register<PurchaseThreeDaysBundleCommand>();
        Register<ClaimThreeDaysBundleCommand>();
        Register<AddSpecialTriggerCommand>();
        Register<ClearSpecialTriggersCommand>();
        Register<PurchaseRealCommand>();
        Register<PurchaseRealCommand_TEST>();
    }
}
