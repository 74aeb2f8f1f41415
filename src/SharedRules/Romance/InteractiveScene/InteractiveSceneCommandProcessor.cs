namespace Velmorin.SharedRules.Romance.InteractiveScene;

public sealed class InteractiveSceneCommandProcessor(RulesHost rules) : FeatureCommandProcessor(rules)
{
    public override void RegisterCommands(RegisterCommand register)
    {
        base.RegisterCommands(register);
        Register<InteractiveSceneMarkPoseSeenCommand>();
        Register<InteractiveSceneMarkActionSeenCommand>();
        Register<InteractiveSceneMarkDressSeenCommand>();
    }
}
