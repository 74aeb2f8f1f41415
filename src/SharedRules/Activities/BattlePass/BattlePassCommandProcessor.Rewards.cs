namespace Velmorin.SharedRules;

/// <summary>What a pass pays. Changes nothing, so that screens can ask too.</summary>
public sealed partial class BattlePassCommandProcessor
{
    /// <summary>Stands in the sheets for the skin of the current run.</summary>
    public const string SkinToOverrideId = "bp_skin";

    /// <summary>What a claim pays now: every step that is reached and not paid yet.</summary>
    public static List<RewardBase> GetBattlePassRewards(VelmorinGameProfile profile, BattlePassConfigProvider passes,
        BattlePassStepsConfigProvider steps, string id, out int newLastClaimedStep)
    {
        var record = profile.ActivitiesData.BattlePasses[id];
        var progress = BattlePassProgressHelper.GetBattlePassProgressValue(profile, passes.battlePasses[id].battle_pass_value);
        var reached = steps.battlePassSteps[id].Steps.Skip(record.LastClaimedStep).TakeWhile(step => step.StepValue <= progress).ToList();
        newLastClaimedStep = record.LastClaimedStep + reached.Count;
        return WithSkin(reached.SelectMany(step => step.FreeRewards.Concat(record.IsPremium ? step.PremiumRewards : [])), record);
    }

    /// <summary>What buying premium pays at once, with its share of the steps that were paid before.</summary>
    public static List<RewardBase> GetBattlePassRewardsForPremium(VelmorinGameProfile profile, BattlePassConfigProvider passes,
        BattlePassStepsConfigProvider steps, string id)
    {
        var record = profile.ActivitiesData.BattlePasses[id];
        var missed = steps.battlePassSteps[id].Steps.Take(record.LastClaimedStep).SelectMany(step => step.PremiumRewards);
        return WithSkin(passes.battlePasses[id].BuyPremiumRewards.Concat(missed), record);
    }

    public static bool HasAnyBattlePassRewardToClaim(VelmorinGameProfile profile, ActivityBattlePassWrapper pass)
    {
        var progress = BattlePassProgressHelper.GetBattlePassProgressValue(profile, pass.ConfigData.battle_pass_value);
        return pass.Steps.Skip(pass.ServerData.LastClaimedStep).Any(step => step.StepValue <= progress);
    }

    /// <summary>The runs of a pass offer its skins in turn. Empty for a pass without skins.</summary>
    public static string GetSpecificRewardForNewBP(VelmorinGameProfile profile, Constants constants, string id)
    {
        if (constants.battle_pass_skins_override.Find(entry => entry.id == id)?.skin_ids is not { Count: > 0 } skins) return "";
        var last = profile.ActivitiesData.BattlePassMetaServerData?.LastSpecificReward.GetValueOrDefault(id) ?? "";
        return skins[(skins.IndexOf(last) + 1) % skins.Count];
    }

    /// <summary>The rewards with this run's skin in its place; the given ones stay as they are.</summary>
    public static List<RewardBase> WithSkin(IEnumerable<RewardBase> rewards, BattlePassServerData record) => rewards
        .Select(reward => reward.RewardId == SkinToOverrideId && record.OverrideRewardId.Length > 0
            ? new RewardBase(reward.RewardType, record.OverrideRewardId, reward.RewardValue)
            : reward)
        .ToList();
}
