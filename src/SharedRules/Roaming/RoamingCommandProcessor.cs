namespace Velmorin.SharedRules;

public sealed class RoamingCommandProcessor(RulesHost rules) : FeatureCommandProcessor(rules)
{
    static readonly Version OwnedFamilyIntimacyFixMinClientVersion = new(1, 0, 72);

    /// <summary>Older clients don't count the intimacy that was won on walks.</summary>
    public static bool IsOwnedFamilyIntimacyFixEnabled(VelmorinGameProfile profile) =>
        profile.Profile.ApplicationVersion >= OwnedFamilyIntimacyFixMinClientVersion;

    protected override void RegisterCommands()
    {
        Register<RoamingCommand>();
        Register<RoamingShowBoundsCommand>();
        Register<RoamingGivePowerCommand>();
        Register<RoamingNextDateCommand>();
        Register<RoamingBuyDrinkCommand>();
        Register<RoamingTryItOutCommand>();
    }
}
