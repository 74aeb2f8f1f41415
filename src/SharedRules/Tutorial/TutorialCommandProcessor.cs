namespace Velmorin.SharedRules;

public sealed class TutorialCommandProcessor(RulesHost rules) : FeatureCommandProcessor(rules)
{
    protected override void RegisterCommands()
    {
        Register<TutorialSetMainTutorCompletedCommand>();
        Register<TutorialSaveProgressCommand>();
    }
}
