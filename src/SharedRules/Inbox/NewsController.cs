/*
 * Works out which news entries to offer from the config, the player's unlocks and the last version
 * claimed. Both public queries go through Offered, which filters the config's entries with
 * IsShown. Nothing is changed here; claiming goes through ClaimUpdateGameRewardCommand, whose
 * handler checks the conditions again.
 */
namespace Velmorin.SharedRules;

/// <summary>Which update news the inbox offers a player. Before there is a profile, none.</summary>
public sealed class NewsController(RulesHost rules)
{
    public bool HasNewsRewardsToShow(VelmorinGameProfile? profile) => Offered(profile).Any();

    /// <summary>In the order of the sheet, each time with new ids.</summary>
    public List<PlayerInboxRewardDto> GetNewsRewardsToShow(VelmorinGameProfile? profile)
    {
        var now = rules.Clock.UtcNow.ToISOFormat();
        return
        [
            .. Offered(profile).Select(news => new PlayerInboxRewardDto
            {
                Id = Guid.NewGuid(),
                NewsId = news.id,
                Title = news.title,
                Description = news.description,
                Rewards = news.rewards,
                Type = PlayerInboxRewardDto.SystemType,
                CreatedAt = now,
                ExpiresAt = now,
                NewsNeedsUpdate = !IsTargetVersionReached(profile!, news),
            }),
        ];
    }

    /// <summary>
    /// News for a version the player has not reached is shown too, and NewsNeedsUpdate marks it in
    /// the result.
    /// </summary>
    public bool IsShown(VelmorinGameProfile profile, NewsConfigData news)
    {
        if (!news.UnlockData.IsUnlocked(profile, rules.QuestProgressController)) return false;
        if (!Version.TryParse(news.reward_targer_version, out var target))
        {
            LogUtil.LogLine(Microsoft.Extensions.Logging.LogLevel.Error,
                $"[{nameof(NewsController)}] News '{news.id}' has invalid reward_targer_version '{news.reward_targer_version}'");
            return false;
        }
        // A last claim that does not parse counts as none. After claiming 1.3, news for 1.3 is
        // hidden and news for 1.4 is shown.
        return !Version.TryParse(profile.Profile.LastClaimedUpdateGameRewardVersion, out var claimed) || claimed < target;
    }

    /// <summary>
    /// False as well when either version does not parse.
    /// </summary>
    public static bool IsTargetVersionReached(VelmorinGameProfile profile, NewsConfigData news) =>
        Version.TryParse(news.reward_targer_version, out var target) && Version.TryParse(profile.Profile.Version, out var own) && own >= target;

    /// <summary>
    /// A config lookup that throws InvalidOperationException becomes null, which Offered turns into
    /// an empty list.
    /// </summary>
    public NewsConfigProvider? TryGetNewsConfigProvider(VelmorinGameProfile profile)
    {
        try
        {
            return rules.Config<NewsConfigProvider>(profile);
        }
        catch (InvalidOperationException)
        {
            return null;
        }
    }

    /// <summary>
    /// The filter is lazy: IsShown runs as the result is read, and HasNewsRewardsToShow stops at
    /// the first hit.
    /// </summary>
    IEnumerable<NewsConfigData> Offered(VelmorinGameProfile? profile) =>
        profile is null ? [] : TryGetNewsConfigProvider(profile)?.News.Values.Where(news => IsShown(profile, news)) ?? [];
}
