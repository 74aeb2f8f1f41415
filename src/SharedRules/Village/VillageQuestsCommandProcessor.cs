namespace Velmorin.SharedRules.Village;

public sealed class VillageQuestsCommandProcessor(RulesHost rules) : FeatureCommandProcessor(rules)
{
    public override void RegisterCommands(RegisterCommand register)
    {
        base.RegisterCommands(register);
        Register<SelectNextVillageQuestCommand>();
    }
}
