/*
 * Records that the player has been shown a run, and marks the skins among its event's rewards as
 * seen. The checks come before the first change to the profile. A repeated start is accepted and
 * leaves the same state.
 */
namespace Velmorin.SharedRules;

/// <summary>What happens when the hub first shows a run of any chance event.</summary>
public sealed class MicrotransactionEventsCommandProcessor(RulesHost rules) : FeatureCommandProcessor(rules)
{
    protected override void RegisterCommands()
    {
        Register<MicrotransactionEventsStartCommand>(MicrotransactionEventsStart);
    }

    void MicrotransactionEventsStart(VelmorinGameProfile profile, MicrotransactionEventsStartCommand cmd)
    {
        var checks = new ChanceEventChecks(this, Rules, profile, cmd.ActivityGuid);
        if (!checks.IsRunning()) return;
        // Activity and Run are set only once IsRunning has passed, so this can't move up.
        if (Rules.Config<MicrotransactionEventsConfigProvider>(profile).FindEvent(checks.Activity) is not { } row)
        {
            Refuse($"Server activity with id = {checks.Run.Id} and activity mtConfig not found with " +
                $"activity_name = {checks.Activity.activity_name} and activity_group = {checks.Activity.group}");
            return;
        }
        foreach (var skin in row.secondary_rewards.Append(row.big_reward).Where(reward => reward.RewardType is RewardType.FellowSkin or RewardType.FamilySkin))
        {
            var seen = profile.Statistic.SeenSkins ??= [];
            // Keeps a repeated start, or a skin listed twice, from adding a second entry.
            if (!seen.Contains(skin.RewardId)) seen.Add(skin.RewardId);
        }
        profile.MicrotransactionEventData.MtEvents = new() { ActivityGuid = cmd.ActivityGuid };
    }
}
