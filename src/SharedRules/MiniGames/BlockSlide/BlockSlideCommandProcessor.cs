namespace Velmorin.SharedRules;

public sealed class BlockSlideCommandProcessor(RulesHost rules) : FeatureCommandProcessor(rules)
{
    protected override void RegisterCommands()
    {
        Register<BlockSlideStartGameCommand>();
        Register<BlockSlideMoveBlockCommand>();
        Register<BlockSlideUseLittleShellCommand>();
        Register<BlockSlideUseLargeShellCommand>();
        Register<BlockSlideUseDeluxeShellCommand>();
    }
}
