namespace Velmorin.SharedRules;

public sealed class TileMergeCommandProcessor(RulesHost rules) : FeatureCommandProcessor(rules)
{
    protected override void RegisterCommands()
    {
        Register<TileMergeMakeMoveCommand>();
        Register<TileMergeStartCommand>();
        Register<TileMergeRearrangeCommand>();
        Register<TileMergeClearCommand>();
        Register<TileMergeSetMultiplicatorCommand>();
    }
}
