namespace Velmorin.SharedRules.Rewards;

/// <summary>Gives rewards to the player, each in the way of its type.</summary>
public sealed class RewardsApplier
{
    readonly RulesHost rules;

    public RewardsApplier(RulesHost rules) => this.rules = rules;

    public void ApplyRewards(VelmorinGameProfile profile, RewardBase reward, CommandDataBase command) =>
        ApplyRewards(profile, [reward], command);

    public void ApplyRewards(VelmorinGameProfile profile, List<RewardBase> rewards, CommandDataBase command)
    {
        foreach (var reward in rewards)
        {
            switch (reward.RewardType.ToLowerInvariant())
            {
                case "resource" or "resources" or "fame_":
                    profile.AddResource(reward.RewardId, ulong.Parse(reward.RewardValue, CultureInfo.InvariantCulture),
                        rules, command);
                    break;
                default:
                    throw new NotImplementedException("Unknown reward type: " + reward.RewardType + ".");
            }
        }
    }
}
