/*
 * Handles the daily respect for city rankings and answers whether, when and for how much it can be
 * claimed. Both claim commands run through Respect and differ just in the test that says an
 * earlier claim is old enough. The last claim of each ranking is kept in the profile's
 * RankingEntries. The reward is drawn from the profile's seed, so the amount shown beforehand is
 * the amount granted until something advances that seed.
 */
namespace Velmorin.SharedRules;

/// <summary>Once a day the player may pay respect to each of the city's rankings, and gets a few gems for it.</summary>
public sealed class RankingCommandProcessor(RulesHost rules) : FeatureCommandProcessor(rules)
{
    public const string RewardId = ResourcesUtils.Gems;

    /// <summary>
    /// MaxEarningAmbassador is ranked too but isn't listed here, so Respect refuses it.
    /// </summary>
    public static readonly IReadOnlyList<string> RankingTypesToRespect =
        [RankingTypes.MaxFellowPower, RankingTypes.MaxIncome, RankingTypes.MaxIntimacyFamily];

    protected override void RegisterCommands()
    {
        Register<RankingClaimRewardDailyCommand>(RankingClaimRewardDaily);
        Register<RankingClaimRewardDailyCommandV2>(RankingClaimRewardDailyV2);
    }

    public static bool CanClaimRankingRespectReward(Constants constants, VelmorinGameProfile profile, string id, DateTime utcNow) =>
        TimeBeforeCanClaimRankingRespectReward(constants, profile, id, utcNow) < 1;

    /// <summary>Whole seconds; 0 when the ranking can be respected now.</summary>
    public static int TimeBeforeCanClaimRankingRespectReward(Constants constants, VelmorinGameProfile profile, string id, DateTime utcNow) =>
        FindEntry(profile, id) is { } entry ? DailyReset.SecondsUntilNextClaim(constants, entry.LastClaimedDateTime, utcNow) : 0;

    /// <summary>
    /// Goes by the daily reset, like the V2 command, not by the calendar day of the older one.
    /// </summary>
    public static bool HasAnyRatingToRespect(VelmorinGameProfile profile, Constants constants, DateTime utcNow) =>
        RankingTypesToRespect.Any(id => CanClaimRankingRespectReward(constants, profile, id, utcNow));

    /// <summary>What the next respect will bring.</summary>
    public static RewardBase GetRespectReward(VelmorinGameProfile profile, Constants constants)
    {
        // The upper bound is exclusive: 5 and 10 give 5 to 9. Equal bounds log an error and give
        // the first.
        var range = constants.ranking_respect_reward_count;
        return new(RewardType.Resource, RewardId, new DeterministicRandom(profile.RandomSeed).Next(range[0], range[1]));
    }

    void RankingClaimRewardDaily(VelmorinGameProfile profile, RankingClaimRewardDailyCommand cmd) => Respect(profile, cmd.Id, cmd,
        (entry, now) => DateTimeUtils.IsDayChanged(now, entry.LastClaimedDateTime.ToDateTimeISOFormat()));

    void RankingClaimRewardDailyV2(VelmorinGameProfile profile, RankingClaimRewardDailyCommandV2 cmd) => Respect(profile, cmd.Id, cmd,
        (entry, now) => CanClaimRankingRespectReward(Rules.Config<Constants>(profile), profile, entry.Id, now));

    /// <summary>
    /// Both refusals come before the entry, the reward and the seed are touched.
    /// </summary>
    void Respect(VelmorinGameProfile profile, string id, CommandDataBase cmd, Func<RankingEntryServerData, DateTime, bool> isDueAgain)
    {
        ClientTimeIsValid(profile, cmd);
        if (!RankingTypesToRespect.Contains(id))
        {
            Refuse("Ranking claim failed invalid id: " + id);
            return;
        }

        var reward = GetRespectReward(profile, Rules.Config<Constants>(profile));
        var entry = FindEntry(profile, id);
        if (entry is not null && !isDueAgain(entry, cmd.ClientUtcDateTime.ToDateTimeISOFormat()))
        {
            Refuse($"{id} was already respected today");
            return;
        }

        // A first respect has no entry, so it skips the due test and gets its entry here.
        if (entry is null) profile.RankingData.RankingEntries.Add(entry = new() { Id = id });
        entry.LastClaimedDateTime = cmd.ClientUtcDateTime;
        Rules.RewardsApplier.ApplyRewards(profile, reward, cmd);
        profile.QuestsData.AddQuestProgressByType(QuestProgressTypes.RespectRankingDailyReward, 1);
        // Comes after the draw. Without it the next respect could bring the same count again.
        profile.AdvanceSeed();
    }

    static RankingEntryServerData? FindEntry(VelmorinGameProfile profile, string id) => profile.RankingData.RankingEntries.Find(entry => entry.Id == id);
}
