namespace Velmorin.SharedRules.Roaming;

public sealed class RoamingCommandProcessor(RulesHost rules) : FeatureCommandProcessor(rules)
{
    static readonly Version OwnedFamilyIntimacyFixMinClientVersion = new(1, 0, 72);

    /// <summary>Older clients don't count the intimacy that was won on walks.</summary>
    public static bool IsOwnedFamilyIntimacyFixEnabled(VelmorinGameProfile profile) =>
        profile.Profile.ApplicationVersion >= OwnedFamilyIntimacyFixMinClientVersion;

    public override void RegisterCommands(RegisterCommand register)
    {
        base.RegisterCommands(register);
        Register<RoamingCommand>();
        Register<RoamingShowBoundsCommand>();
        Register<RoamingGivePowerCommand>();
        Register<RoamingNextDateCommand>();
        Register<RoamingBuyDrinkCommand>();
        Register<RoamingTryItOutCommand>();
    }
}
