namespace Velmorin.SharedRules;

public sealed class PurchasesCommandProcessor(RulesHost rules) : FeatureCommandProcessor(rules)
{
    /// <summary>The look of the three-day bundle on each of its days.</summary>
    public static readonly IReadOnlyDictionary<int, string> ThreeFaysBundleVisualGroups = new Dictionary<int, string>
    {
        [0] = "three_days_bundle_1",
        [1] = "three_days_bundle_2",
        [2] = "three_days_bundle_3",
    };

    protected override void RegisterCommands()
    {
        Register<PurchaseThreeDaysBundleCommand>();
        Register<ClaimThreeDaysBundleCommand>();
        Register<AddSpecialTriggerCommand>();
        Register<ClearSpecialTriggersCommand>();
        Register<PurchaseRealCommand>();
        Register<PurchaseRealCommand_TEST>();
    }
}
