namespace Velmorin.SharedRules;

/// <summary>One offer as a player finds it in one run of its activity. It reads the profile, so it is always up to date.</summary>
public sealed class ActivityShopWrapper(ActivitiesShopConfigData config, VelmorinGameProfile profile, Guid activityGuid)
{
    readonly ActivitiesShopServerData unbought = new() { Id = config.id, ParentActivityGuid = activityGuid };

    public ActivitiesShopConfigData ConfigData => config;

    /// <summary>Until the first purchase, a record that is not in the profile.</summary>
    public ActivitiesShopServerData ServerData => profile.ActivitiesData.Shops.GetValueOrDefault(config.id) ?? unbought;

    public bool IsFirstPurchase => !profile.ActivitiesData.Shops.ContainsKey(config.id);

    public int UnitsLeft => Math.Max(0, config.limit - ServerData.BoughtCount);

    public bool IsSoldOut => UnitsLeft < 1;

    /// <summary>The most units that the next purchase can take.</summary>
    public int MaxCount => Math.Min(UnitsLeft, ActivitiesShopsCommandProcessor.MaxCount);

    /// <summary>What each unit of the next purchase gives.</summary>
    public List<RewardBase> Rewards => config.GetRewards(IsFirstPurchase);

    public ActivitiesShopsApplyCommand Purchase(ulong count = 1) => new() { ActivityGuid = activityGuid, Ids = [config.id], Count = count };

    public override string ToString() => $"{config.id}_{config.activity_name}_{config.activity_group}_{config.visual_group}";
}
