namespace Velmorin.SharedRules.MiniGames.BlockSlide;

public sealed class BlockSlideCommandProcessor(RulesHost rules) : FeatureCommandProcessor(rules)
{
    public override void RegisterCommands(RegisterCommand register)
    {
        base.RegisterCommands(register);
        Register<BlockSlideStartGameCommand>();
        Register<BlockSlideMoveBlockCommand>();
        Register<BlockSlideUseLittleShellCommand>();
        Register<BlockSlideUseLargeShellCommand>();
        Register<BlockSlideUseDeluxeShellCommand>();
    }
}
