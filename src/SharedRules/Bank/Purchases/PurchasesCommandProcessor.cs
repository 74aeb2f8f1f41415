namespace Velmorin.SharedRules;

/// <summary>The one way in which money enters the game, the triggers that offers react to, and the three-day bundle.</summary>
public sealed partial class PurchasesCommandProcessor(RulesHost rules) : FeatureCommandProcessor(rules)
{
    /// <summary>With a resource's id: the player has just found that there is too little of it.</summary>
    public const string SpecialTriggerNoResourcePrefix = "no_";

    protected override void RegisterCommands()
    {
        Register<PurchaseThreeDaysBundleCommand>(PurchaseThreeDaysBundle);
        Register<ClaimThreeDaysBundleCommand>(ClaimThreeDaysBundle);
        Register<AddSpecialTriggerCommand>(AddSpecialTrigger);
        Register<ClearSpecialTriggersCommand>(ClearSpecialTriggers);
        Register<PurchaseRealCommand>(PurchaseReal);
        Register<PurchaseRealCommand_TEST>(PurchaseRealTest);
    }

    void AddSpecialTrigger(VelmorinGameProfile profile, AddSpecialTriggerCommand cmd)
    {
        var triggers = profile.Purchases.SpecialTriggers ??= [];
        if (triggers.Contains(cmd.SpecialTrigger)) Refuse($"Special trigger {cmd.SpecialTrigger} already added");
        else triggers.Add(cmd.SpecialTrigger);
    }

    static void ClearSpecialTriggers(VelmorinGameProfile profile, ClearSpecialTriggersCommand cmd) => profile.Purchases.SpecialTriggers?.Clear();
}
