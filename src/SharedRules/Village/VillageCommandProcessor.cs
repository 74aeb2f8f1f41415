namespace Velmorin.SharedRules.Village;

public sealed class VillageCommandProcessor(RulesHost rules) : FeatureCommandProcessor(rules)
{
    public override void RegisterCommands(RegisterCommand register)
    {
        base.RegisterCommands(register);
        Register<AddVillageBuildingCommand>();
        Register<LevelUpVillageBuildingCommand>();
        Register<HireVillageBuildingCommand>();
        Register<SetFellowsVillageBuildingCommand>();
        Register<AddAmbassadorsCommand>();
        Register<EducateAmbassadorsCommand>();
        Register<RestoreEnergyCommand>();
        Register<RemoveAllAmbassadorsCommand>();
        Register<ChangeAmbassadorNameCommand>();
        Register<ApplyOfflineRewardsCommand>();
        Register<ProduceGoldCommand>();
        Register<MakeAmbassadorsPairCommand>();
        Register<MakeAmbassadorsNoPairCommand>();
        Register<CollectResourceFromFarmCommand>();
    }
}
