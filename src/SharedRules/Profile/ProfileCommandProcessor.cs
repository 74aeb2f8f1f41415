/*
 * Handles the profile commands: each handler checks its command against the profile and config,
 * then changes the profile or leaves it as it was. Much of it hangs on RankOf, whose row gives
 * both the daily reward and the conditions for rising to the next rank. The public static checks
 * answer the same questions without a command. LastClaimedDailyProfileReward links claiming and
 * rising: a claim stamps it, and UpgradeProfile sets it back two days so that the claim opens
 * again.
 */
namespace Velmorin.SharedRules;

/// <summary>The player's name, portrait and rank, and what the rank gives.</summary>
public sealed class ProfileCommandProcessor(RulesHost rules) : FeatureCommandProcessor(rules)
{
    protected override void RegisterCommands()
    {
        Register<ChangeNameProfileCommand>(ChangeName);
        Register<ProfileClaimDailyRewardCommand>(ProfileClaimDailyReward);
        Register<ProfileAddFellowForRankCommand>(ProfileAddFellowForRank);
        Register<LinkEmailProfileCommand>(LinkEmailProfile);
        Register<ChangeProfileImageCommand>(ChangeProfileImage);
        Register<UpgradeProfileCommand>(UpgradeProfile);
        Register<UpgradeProfileCommand_TEST>(UpgradeProfile_TEST);
        Register<MakeProfileCommandCool_TEST>(MakeProfileCool_TEST);
    }

    /// <summary>
    /// Length counts UTF-16 units, so a character outside the basic plane, such as many emoji, uses
    /// up two of the limit.
    /// </summary>
    public static bool NameIsValid(Constants constants, string name) => name.Length <= constants.player_name_length_limit;

    public static bool CanClaimDailyReward(VelmorinGameProfile profile, RulesHost rules) =>
        TimeBeforeCanClaimDailyRewardSeconds(profile, rules) < 1;

    /// <summary>0 when the reward waits; it does again at the same time every day.</summary>
    public static int TimeBeforeCanClaimDailyRewardSeconds(VelmorinGameProfile profile, RulesHost rules) =>
        DailyReset.SecondsUntilNextClaim(rules.Config<Constants>(profile), profile.Profile.LastClaimedDailyProfileReward, rules.Clock.UtcNow);

    /// <summary>
    /// Asks for the same three things as UpgradeProfile, which tests them one by one to log the one
    /// that fails; change both together. The row is that of the current rank: the fame on row 3 is
    /// what takes a player from 3 to 4.
    /// </summary>
    public static bool CanUpgradeProfile(VelmorinGameProfile profile, RulesHost rules)
    {
        var rank = RankOf(profile, rules);
        return HasNextRank(profile, rules) && profile.GetResourceCount(ResourcesUtils.Fame, rules) >= rank.fame &&
            GoldCalculator.GetTotalGoldIncomeValue(profile) >= rank.earning;
    }

    /// <summary>Whether a fellow waits who joins at a rank that the player has reached.</summary>
    public static bool CanClaimNewFellow(VelmorinGameProfile profile, RulesHost rules) =>
        rules.Config<ProfileConfigsProvider>(profile).LevelsWithFellows
            .Any(rank => rank.level <= profile.Profile.PlayerRank && !profile.HasFellow(rank.fellow_id));

    /// <summary>
    /// A name that is too long is dropped without a log line, while a missing one throws.
    /// </summary>
    void ChangeName(VelmorinGameProfile profile, ChangeNameProfileCommand cmd)
    {
        var name = cmd.NewName ?? throw new InvalidOperationException("The command has no name.");
        if (NameIsValid(Rules.Config<Constants>(profile), name)) profile.Profile.PlayerName = name;
    }

    void ProfileClaimDailyReward(VelmorinGameProfile profile, ProfileClaimDailyRewardCommand cmd)
    {
        // An old command time in here would leave the reward open for the next claim.
        ClientTimeIsValid(profile, cmd);
        if (!CanClaimDailyReward(profile, Rules))
        {
            Refuse($"!CanClaimDailyReward, utcnow: {Rules.Clock.UtcNow.ToISOFormat()}, " +
                $"last claimed: {profile.Profile.LastClaimedDailyProfileReward}, " +
                $"seconds: {TimeBeforeCanClaimDailyRewardSeconds(profile, Rules)}");
            return;
        }
        // Read from the rank held now, so a player who rises before claiming gets the higher
        // rank's reward.
        var reward = RankOf(profile, Rules).reward;
        // Later claims compare this time with the last reset. With a reset at 05:00, a claim at
        // 04:50 allows another at 05:00, but one made at 05:10 has to wait until 05:00 the next
        // day.
        profile.Profile.LastClaimedDailyProfileReward = cmd.ClientUtcDateTime;
        Rules.RewardsApplier.ApplyRewards(profile, reward, cmd);
        profile.QuestsData.AddQuestProgressByType(QuestProgressTypes.DailyRankReward, 1);
    }

    void ProfileAddFellowForRank(VelmorinGameProfile profile, ProfileAddFellowForRankCommand cmd)
    {
        // Tested before the rank, so a fellow who has already joined isn't granted a second time.
        if (profile.HasFellow(cmd.FellowId))
        {
            Refuse($"Fellow with id {cmd.FellowId} already exists");
            return;
        }
        // Only ranks that name a fellow are searched, and First throws for an id that none of them
        // has.
        var rank = Rules.Config<ProfileConfigsProvider>(profile).LevelsWithFellows.First(rank => rank.fellow_id == cmd.FellowId);
        if (profile.Profile.PlayerRank < rank.level)
        {
            Refuse($"!canGet, profile rank: {profile.Profile.PlayerRank}, rankToUnlock: {rank.level}, " +
                $"fellowId: {cmd.FellowId}, profileConfigsProvider:");
            return;
        }
        Rules.RewardsApplier.ApplyRewards(profile, new RewardBase(RewardType.Fellow, cmd.FellowId, 1), cmd);
    }

    /// <summary>
    /// Stores only the fixed mark for a non-empty token, not the token itself; an empty or null one
    /// removes the mark.
    /// </summary>
    static void LinkEmailProfile(VelmorinGameProfile profile, LinkEmailProfileCommand cmd) =>
        profile.Profile.AccessToken = string.IsNullOrEmpty(cmd.AccessToken) ? "" : ProfileServerData.LinkedMark;

    void ChangeProfileImage(VelmorinGameProfile profile, ChangeProfileImageCommand cmd)
    {
        // Records compare by value, so this matches only a portrait with this name that is also
        // available. One that is listed for a fellow who hasn't joined has IsAvailable false and
        // is refused.
        if (CustomizationUtils.GetIconsToPlayerProfile(profile, Rules).Contains(new PlayerProfileImageData(cmd.ImageName, true)))
        {
            profile.Profile.ProfileImage = cmd.ImageName;
        }
        else
        {
            Refuse("No icon found for profile: " + cmd.ImageName);
        }
    }

    /// <summary>Fame and income must be there; neither is spent.</summary>
    void UpgradeProfile(VelmorinGameProfile profile, UpgradeProfileCommand cmd)
    {
        var rank = RankOf(profile, Rules);
        var fame = profile.GetResourceCount(ResourcesUtils.Fame, Rules);
        if (fame < rank.fame)
        {
            Refuse($"Can not upgrade profile, fame: {fame}, required fame: {rank.fame}, " +
                $"profile rank: {profile.Profile.PlayerRank}, profile levels:");
            return;
        }
        var earning = GoldCalculator.GetTotalGoldIncomeValue(profile);
        if (earning < rank.earning)
        {
            Refuse($"Can not upgrade profile, earning: {earning}, required earning: {rank.earning}");
            return;
        }
        // Must pass before the rank goes up, because RankOf looks the rank up by key and would
        // throw for one without a row.
        if (!HasNextRank(profile, Rules))
        {
            Refuse($"Can not upgrade profile, {profile.Profile.PlayerRank} is the last rank");
            return;
        }
        profile.Profile.PlayerRank++;
        // Calls RankOf again because rank still holds the old row; the instant rewards are those
        // of the rank just reached.
        if (RankOf(profile, Rules).instant_rank_up_rewards is { Count: > 0 } rewards) Rules.RewardsApplier.ApplyRewards(profile, rewards, cmd);
        profile.QuestsData.AddQuestProgressByType(QuestProgressTypes.ReachRank, 1);
        // The new rank's daily reward can be had at once.
        profile.Profile.LastClaimedDailyProfileReward = Rules.Clock.UtcNow.AddDays(-2).ToISOFormat();
    }

    void UpgradeProfile_TEST(VelmorinGameProfile profile, UpgradeProfileCommand_TEST cmd)
    {
        if (!profile.Profile.IsQA) return;
        // Keeps the rank on an existing row, which RankOf relies on. The rank is set directly,
        // with no conditions, rewards or quest progress.
        if (!Rules.Config<ProfileConfigsProvider>(profile).profileLevels.ContainsKey(cmd.NewRank))
        {
            Refuse($"There is no rank {cmd.NewRank}");
            return;
        }
        profile.Profile.PlayerRank = cmd.NewRank;
    }

    void MakeProfileCool_TEST(VelmorinGameProfile profile, MakeProfileCommandCool_TEST cmd)
    {
        if (!profile.Profile.IsQA) return;
        profile.Stage.stage_num = 5;
        profile.Tutorial.MainTutorialCompleted = true;
        foreach (var id in Rules.Config<TutorialConfigDataProvider>(profile).Tutorials.Keys)
        {
            // TryAdd fills in only the tutorials without an entry; progress already recorded stays
            // as it is.
            profile.Tutorial.TutorialProgress.TryAdd(id, new TutorialProgress(true, 0));
        }
    }

    /// <summary>
    /// With rows for ranks 1 to 10, rank 9 has a next one and rank 10 has none. A gap in the rows
    /// would also stop the player there.
    /// </summary>
    static bool HasNextRank(VelmorinGameProfile profile, RulesHost rules) =>
        rules.Config<ProfileConfigsProvider>(profile).profileLevels.ContainsKey(profile.Profile.PlayerRank + 1);

    /// <summary>The row of the player's rank.</summary>
    public static ProfileConfigData RankOf(VelmorinGameProfile profile, RulesHost rules) =>
        rules.Config<ProfileConfigsProvider>(profile).profileLevels[profile.Profile.PlayerRank];
}
