using System.Text.Json.Nodes;
using Microsoft.Extensions.Logging;

namespace Velmorin.SharedRules;

/// <summary>
/// The definition of every countable good. Most have a row in the sheet; fragments, skins and blessing points
/// follow from their character, and aliases stand for what the running events use.
/// </summary>
public sealed partial class ResourcesProvider
{
    readonly RulesHost rules;

    public ResourcesProvider(RulesHost rules) => this.rules = rules;

    public bool TryGetResource(VelmorinGameProfile profile, string id, [NotNullWhen(true)] out ResourceConfigData? definition)
    {
        var sheet = Sheet(profile);
        // An alias may stand for an alias, but not for itself.
        for (var steps = 0; steps < 10; steps++)
        {
            if (TryGetCustomResource(profile, id, out definition) || sheet.TryGetResource(id, out definition)) return true;
            if (IsNonConfigResource(id) || !sheet.IsAlias(id) || GetResourceIdByAlias(profile, id, rules.Clock.UtcNow) is not { } next)
            {
                return false;
            }
            id = next;
        }
        definition = null;
        return false;
    }

    public ResourceConfigData? GetResource(VelmorinGameProfile profile, string id) =>
        TryGetResource(profile, id, out var definition) ? definition : null;

    public IReadOnlyCollection<ResourceConfigData> ResourcesToRestore(VelmorinGameProfile profile) => Sheet(profile).ResourcesToRestore;

    /// <summary>An item that turns into the resource: the first one that the player has, else the first there is.</summary>
    public ResourceConfigData? GetFirstResourceToExchange(VelmorinGameProfile profile, string exchangeId)
    {
        if (exchangeId == ResourcesUtils.Gold)
        {
            foreach (var card in new[] { ResourcesUtils.BasicEarningCard, ResourcesUtils.EarningCard })
            {
                if (profile.GetResourceCount(card, rules) > 0) return GetResource(profile, card);
            }
        }
        var items = GetAllResourcesToExchange(profile, exchangeId);
        return items.Find(item => profile.GetResourceCount(item.id, rules) > 0) ?? items.FirstOrDefault();
    }

    public List<ResourceConfigData> GetAllResourcesToExchange(VelmorinGameProfile profile, string exchangeId)
    {
        var sheet = Sheet(profile);
        if (!sheet.TryGetResource(exchangeId, out _) && !IsNonConfigResource(exchangeId) && sheet.IsAlias(exchangeId))
        {
            var id = GetResourceIdByAlias(profile, exchangeId, rules.Clock.UtcNow);
            return id is null ? [] : sheet.GetAllResourcesToExchange(id);
        }
        return sheet.GetAllResourcesToExchange(exchangeId);
    }

    /// <summary>Counts towards a gacha's guaranteed reward have no row.</summary>
    public static bool IsNonConfigResource(string id) => id.EndsWith(GachaConfigData.GachaGuaranteedResourceName, StringComparison.Ordinal);

    public bool IsAliasResource(VelmorinGameProfile profile, string id) => Sheet(profile).IsAlias(id);

    /// <summary>What the alias stands for now; null when no fitting event runs.</summary>
    public string? GetResourceIdByAlias(VelmorinGameProfile profile, string aliasId, DateTime utcNow)
    {
        if (aliasId.StartsWith(ResourcesUtils.OneButtonSuppliesAliasPrefix, StringComparison.Ordinal))
        {
            var number = int.Parse(aliasId[(aliasId.LastIndexOf('_') + 1)..], CultureInfo.InvariantCulture);
            return ActiveOneButtonEvent()?.supplies_ids.ElementAtOrDefault(number - 1);
        }
        switch (aliasId)
        {
            case ResourcesUtils.OneButtonResourceAlias:
                return ActiveOneButtonEvent()?.resource_id;
            case ResourcesUtils.RoamingEnergyAlias:
                return ResourcesUtils.RoamingEnergy;
            case ResourcesUtils.RecruitSummonResourceAlias or ResourcesUtils.RecruitFragmentResourceAlias:
                if (FindRecruitEvent(profile) is not { } recruit)
                {
                    LogUtil.LogError(this, "Can't find recruit microtransaction event for aliasId:" + aliasId);
                    return null;
                }
                return aliasId == ResourcesUtils.RecruitSummonResourceAlias
                    ? recruit.main_resource
                    : GetFirstResourceToExchange(profile, recruit.main_resource)?.id;
            default:
                throw new InvalidOperationException("Unknown alias id " + aliasId);
        }

        Events1ButtonConfigData? ActiveOneButtonEvent() => Events1ButtonUtilsShared.GetActiveOneButtonEvent(profile,
            rules.Config<ClientActivitiesConfigProvider>(profile), rules.Config<ServerActivitiesConfigProvider>(profile),
            rules.Config<Events1ButtonConfigProvider>(profile), utcNow);
    }

    /// <summary>Name and description of a reward, both empty when it has none of its own.</summary>
    public (string Name, string Description) GetRewardLocalization(VelmorinGameProfile profile, RewardBase reward,
        ILocalization localization)
    {
        var key = reward.RewardType switch
        {
            RewardType.Resource or RewardType.Resources or RewardType.Fame => ResourceKey(),
            RewardType.InteractiveSceneAction or RewardType.CustomizationItem => "#" + reward.RewardType,
            _ => "",
        };
        return key.Length > 0 ? (localization.GetTranslation(key), localization.GetTranslation(key + "_description")) : ("", "");

        string ResourceKey()
        {
            // Skins of fellows and of family members, and their fragments, are named alike.
            var id = GetResource(profile, reward.RewardId)?.id;
            return id is null ? "" : ("#" + id).Replace("#fellowskin", "#skin").Replace("#familyskin", "#skin");
        }
    }

    /// <summary>Reports one change of a balance, with what the command was and what it led to.</summary>
    public void SendAnalyticsEvent(VelmorinGameProfile profile, string userId, string clientPlatformId, string serverName,
        string buildVersion, string resourceId, string source, string diff, string total, CommandDataBase command)
    {
        var properties = RulesJson.Write(command);
        try
        {
            var facts = JsonNode.Parse(properties)!.AsObject();
            facts.Remove(nameof(CommandDataBase.ClientUtcDateTime));
            foreach (var (name, value) in ResourceCommandAnalytics.BuildExtraProperties(profile, rules, command)) facts[name] = value;
            properties = facts.ToJsonString(RulesJson.Options);
        }
        catch (Exception fault)
        {
            LogUtil.LogLine(LogLevel.Error, $"[ResourcesProvider] Exception:[{fault}]");
        }
        rules.AnalyticsService.SendResourceEvent(userId, clientPlatformId, serverName, buildVersion, resourceId, source, diff,
            total, properties);
    }

    ResourcesConfigProvider Sheet(VelmorinGameProfile profile) => rules.Config<ResourcesConfigProvider>(profile);

    MicrotransactionEventConfigData? FindRecruitEvent(VelmorinGameProfile profile)
    {
        var activities = rules.Config<ServerActivitiesConfigProvider>(profile).activities;
        var events = rules.Config<MicrotransactionEventsConfigProvider>(profile).transEvents.Values;
        return profile.ActivitiesData.ServerActivities.Keys
            .Select(id => activities.GetValueOrDefault(id))
            .Select(activity => events.FirstOrDefault(row =>
                row.type == MicrotransactionEventConfigData.MicrotransactionEventType.recruit &&
                row.activity_name == activity?.activity_name && row.activity_group == activity.group))
            .FirstOrDefault(found => found is not null);
    }
}
