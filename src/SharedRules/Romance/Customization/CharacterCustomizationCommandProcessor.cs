namespace Velmorin.SharedRules.Romance.Customization;

public sealed class CharacterCustomizationCommandProcessor(RulesHost rules) : FeatureCommandProcessor(rules)
{
    public override void RegisterCommands(RegisterCommand register)
    {
        base.RegisterCommands(register);
        Register<CharacterCustomizationApplyCommand>();
    }
}
