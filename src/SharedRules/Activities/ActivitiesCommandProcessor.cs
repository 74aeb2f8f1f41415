namespace Velmorin.SharedRules.Activities;

public sealed class ActivitiesCommandProcessor(RulesHost rules) : FeatureCommandProcessor(rules)
{
    public override void RegisterCommands(RegisterCommand register)
    {
        base.RegisterCommands(register);
        Register<ActivityRefreshEndTimeCommand>();
        Register<ClientActivitiesStartCommand>();
        Register<ActivitiesFinishCommand>();
        Register<ServerActivitiesStartCommand>();
        Register<ServerActivitiesFinishCommand>();
    }
}
