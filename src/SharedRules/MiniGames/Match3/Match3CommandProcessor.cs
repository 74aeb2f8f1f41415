namespace Velmorin.SharedRules;

public sealed class Match3CommandProcessor(RulesHost rules) : FeatureCommandProcessor(rules)
{
    protected override void RegisterCommands()
    {
        Register<Match3StartGameCommand>();
        Register<Match3MakeMoveCommand>();
        Register<Match3SetMultiplicatorCommand>();
        Register<SetTaskMatch3Command>();
    }
}
