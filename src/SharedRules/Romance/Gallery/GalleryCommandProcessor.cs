namespace Velmorin.SharedRules;

public sealed class GalleryCommandProcessor(RulesHost rules) : FeatureCommandProcessor(rules)
{
    protected override void RegisterCommands()
    {
        Register<GalleryMarkDateSeenCommand>();
        Register<GalleryMarkStoryPartSeenCommand>();
    }
}
