namespace Velmorin.SharedRules.Tutorial;

public sealed class TutorialCommandProcessor(RulesHost rules) : FeatureCommandProcessor(rules)
{
    public override void RegisterCommands(RegisterCommand register)
    {
        base.RegisterCommands(register);
        Register<TutorialSetMainTutorCompletedCommand>();
        Register<TutorialSaveProgressCommand>();
    }
}
