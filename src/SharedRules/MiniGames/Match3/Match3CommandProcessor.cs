namespace Velmorin.SharedRules.MiniGames.Match3;

public sealed class Match3CommandProcessor(RulesHost rules) : FeatureCommandProcessor(rules)
{
    public override void RegisterCommands(RegisterCommand register)
    {
        base.RegisterCommands(register);
        Register<Match3StartGameCommand>();
        Register<Match3MakeMoveCommand>();
        Register<Match3SetMultiplicatorCommand>();
        Register<SetTaskMatch3Command>();
    }
}
