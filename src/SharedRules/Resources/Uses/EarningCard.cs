namespace Velmorin.SharedRules;

/// <summary>The gold that the town earns in some time.</summary>
public sealed class EarningCard(ResourceConfigData item) : ItemUse(item)
{
    public override ulong Price => 1;

    public ulong Gold(VelmorinGameProfile profile, ulong count) => VillageUseItemsHelper.UseEarningCardResult(profile, Item, count);

    public override Action Prepare(VelmorinGameProfile profile, UseResourceCommand cmd, RulesHost rules)
    {
        var (gold, seconds) = (Gold(profile, cmd.CountUse), VillageUseItemsHelper.GetEarningCardSeconds(Item, cmd.CountUse));
        return () =>
        {
            profile.AddResource(ResourcesUtils.Gold, gold, rules, cmd);
            profile.QuestsData.AddQuestProgressByType(QuestProgressTypes.EarningCardMinutes, seconds / 60);
        };
    }
}
