using System.Text.Json.Nodes;

namespace Velmorin.SharedRules.Resources;

/// <summary>The definition of every countable good.</summary>
public sealed class ResourcesProvider
{
    readonly RulesHost rules;

    public ResourcesProvider(RulesHost rules) => this.rules = rules;

    public bool TryGetResource(VelmorinGameProfile profile, string id, [NotNullWhen(true)] out ResourceConfigData? definition)
    {
        definition = null;
        return false;
    }

    public ResourceConfigData? GetResource(VelmorinGameProfile profile, string id) =>
        TryGetResource(profile, id, out var definition) ? definition : null;

    /// <summary>Reports one change of a balance, with what the command was and what it led to.</summary>
    public void SendAnalyticsEvent(VelmorinGameProfile profile, string userId, string clientPlatformId, string serverName,
        string buildVersion, string resourceId, string source, string diff, string total, CommandDataBase command)
    {
        var properties = RulesJson.Write(command);
        try
        {
            var facts = JsonNode.Parse(properties)!.AsObject();
            facts.Remove(nameof(CommandDataBase.ClientUtcDateTime));
            foreach (var (name, value) in ResourceCommandAnalytics.BuildExtraProperties(profile, rules, command))
            {
                facts[name] = value;
            }

            properties = facts.ToJsonString(RulesJson.Options);
        }
        catch (Exception fault)
        {
            LogUtil.LogError(this, $"[ResourcesProvider] Exception:[{fault}]");
        }

        rules.AnalyticsService.SendResourceEvent(userId, clientPlatformId, serverName, buildVersion, resourceId, source, diff,
            total, properties);
    }
}
