/*
 * Handles the two commands by which a player claims inbox letters and the rewards of update news.
 * Letters are checked against the profile's list of claimed ids, and their rewards come from the
 * inbox store. News comes from the config and is checked against the player's version and the last
 * version claimed. Both paths hand the rewards to RewardsApplier.
 */
using Microsoft.Extensions.Logging;

namespace Velmorin.SharedRules;

/// <summary>The gifts of letters and of update news.</summary>
public sealed class InboxRewardsCommandProcessor(RulesHost rules) : FeatureCommandProcessor(rules)
{
    const string Tag = $"[{nameof(InboxRewardsCommandProcessor)}]";

    protected override void RegisterCommands()
    {
        Register<ClaimInboxRewardsCommand>(ClaimInboxRewards);
        Register<ClaimUpdateGameRewardCommand>(ClaimUpdateGameReward);
    }

    /// <summary>Grants what the store holds for the ids. The rewards in the command are only kept as a record.</summary>
    async Task ClaimInboxRewards(VelmorinGameProfile profile, ClaimInboxRewardsCommand cmd)
    {
        // The client's store would answer for a letter twice, and the server's only once.
        var letters = cmd.Rewards.Where(letter => letter is not null && !profile.InboxRewards.IsClaimed(letter.Id)).DistinctBy(letter => letter.Id).ToList();
        if (letters.Count == 0)
        {
            Refuse("There is no letter left to claim");
            return;
        }
        var (ids, store) = (letters.ConvertAll(letter => letter.Id), Rules.Stores.InboxRewards);
        // Read before the profile is touched, so a failing store leaves the letters unclaimed
        // there. Collecting comes last and is not reached if applying the rewards throws.
        var rewards = await store.GetRewardsToClaimByIdsAsync(ids, profile._id, profile.ServerName);
        (profile.InboxRewards.ClaimedRewards ??= []).AddRange(letters);
        Rules.RewardsApplier.ApplyRewards(profile, rewards, cmd);
        await store.CollectMultipleRewardsAsync(ids, profile._id, profile.ServerName);
    }

    void ClaimUpdateGameReward(VelmorinGameProfile profile, ClaimUpdateGameRewardCommand cmd)
    {
        if (!Rules.Config<NewsConfigProvider>(profile).News.TryGetValue(cmd.NewsId, out var news))
        {
            LogUtil.LogLine(LogLevel.Error, $"{Tag} News '{cmd.NewsId}' is not in Config");
            return;
        }
        if (!news.UnlockData.IsUnlocked(profile, Rules.QuestProgressController)) throw Refused("binary unlock is not satisfied");
        var (target, own, last) = (Version.Parse(news.reward_targer_version), profile.Profile.Version, profile.Profile.LastClaimedUpdateGameRewardVersion);
        // The length test comes first because Version.Parse throws on empty text. Parts compare as
        // numbers, so 1.10 is newer than 1.9.
        if (own.Length == 0 || Version.Parse(own) < target) throw Refused($"requires client version {target}, player has '{own}'");
        if (last.Length > 0 && Version.Parse(last) >= target) throw Refused($"update reward {target} already claimed (last claimed '{last}')");

        Rules.RewardsApplier.ApplyRewards(profile, news.rewards, cmd);
        // Keeps the version of the news, not the player's own. A player on 1.5 who claims the news
        // for 1.3 can still claim the one for 1.4, but no longer one for 1.2.
        profile.Profile.LastClaimedUpdateGameRewardVersion = news.reward_targer_version;

        InvalidOperationException Refused(string why) => new($"{Tag} News '{news.id}' {why}");
    }
}
