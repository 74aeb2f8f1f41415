namespace Velmorin.SharedRules;

/// <summary>Employees for the town: each card's go to a building of their own draw.</summary>
public sealed class HireCard(ResourceConfigData item) : ItemUse(item)
{
    /// <summary>Older clients don't count for quests whom a card hires.</summary>
    static readonly Version countsHiredSince = new(1, 0, 72);

    public override ulong Price => 1;

    public override ulong Most => GachaCommandProcessor.MostDraws;

    /// <summary>Who would come where now.</summary>
    public List<(VillageBuildingType Building, ulong Employees)> Hires(VelmorinGameProfile profile, ulong count) =>
        VillageUseItemsHelper.UseHireCardResult(profile, count)
            .ConvertAll(hired => (hired.villageBuildingType, hired.count * Item.exchange_resource_count_recieve.FirstOrDefault()));

    public override Action Prepare(VelmorinGameProfile profile, UseResourceCommand cmd, RulesHost rules)
    {
        var hired = Hires(profile, cmd.CountUse);
        return () =>
        {
            foreach (var (building, employees) in hired)
            {
                profile.Village.FindBuilding(building)!.employeeCount += (int)employees;
                if (profile.Profile.ApplicationVersion >= countsHiredSince)
                {
                    profile.QuestsData.AddQuestProgressByType(QuestProgressTypes.HireEmployees, employees);
                }
            }
            profile.AdvanceSeed();
            rules.GoldCalculator.RefreshBuildingsIncome(profile, cmd);
        };
    }
}
