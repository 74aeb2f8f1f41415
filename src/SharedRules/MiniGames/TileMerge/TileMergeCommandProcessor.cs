namespace Velmorin.SharedRules.MiniGames.TileMerge;

public sealed class TileMergeCommandProcessor(RulesHost rules) : FeatureCommandProcessor(rules)
{
    public override void RegisterCommands(RegisterCommand register)
    {
        base.RegisterCommands(register);
        Register<TileMergeMakeMoveCommand>();
        Register<TileMergeStartCommand>();
        Register<TileMergeRearrangeCommand>();
        Register<TileMergeClearCommand>();
        Register<TileMergeSetMultiplicatorCommand>();
    }
}
