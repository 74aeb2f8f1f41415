namespace Velmorin.SharedRules;

public sealed class InteractiveSceneCommandProcessor(RulesHost rules) : FeatureCommandProcessor(rules)
{
    protected override void RegisterCommands()
    {
        Register<InteractiveSceneMarkPoseSeenCommand>();
        Register<InteractiveSceneMarkActionSeenCommand>();
        Register<InteractiveSceneMarkDressSeenCommand>();
    }
}
