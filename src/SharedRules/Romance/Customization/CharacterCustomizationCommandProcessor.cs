namespace Velmorin.SharedRules;

public sealed class CharacterCustomizationCommandProcessor(RulesHost rules) : FeatureCommandProcessor(rules)
{
    protected override void RegisterCommands()
    {
        Register<CharacterCustomizationApplyCommand>();
    }
}
