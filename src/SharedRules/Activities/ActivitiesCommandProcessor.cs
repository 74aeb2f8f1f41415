namespace Velmorin.SharedRules;

public sealed class ActivitiesCommandProcessor(RulesHost rules) : FeatureCommandProcessor(rules)
{
    protected override void RegisterCommands()
    {
        Register<ActivityRefreshEndTimeCommand>();
        Register<ClientActivitiesStartCommand>();
        Register<ActivitiesFinishCommand>();
        Register<ServerActivitiesStartCommand>();
        Register<ServerActivitiesFinishCommand>();
    }
}
