namespace Velmorin.SharedRules.Romance.Gallery;

public sealed class GalleryCommandProcessor(RulesHost rules) : FeatureCommandProcessor(rules)
{
    public override void RegisterCommands(RegisterCommand register)
    {
        base.RegisterCommands(register);
        Register<GalleryMarkDateSeenCommand>();
        Register<GalleryMarkStoryPartSeenCommand>();
    }
}
