namespace Velmorin.SharedRules;

public sealed class AchievementsCommandProcessor(RulesHost rules) : FeatureCommandProcessor(rules)
{
    const int FirstLevel = 1;

    /// <summary>A goal that doesn't rise with its level would be reached without end.</summary>
    const int MostLevelsAtOnce = 100;

    protected override void RegisterCommands()
    {
        Register<AchievementsClaimDataCommand>(ClaimAchievements);
    }

    public static int GetLevel(VelmorinGameProfile profile, int id) => profile.AchievementsData.Achievements.GetValueOrDefault(Key(id), FirstLevel);

    /// <summary>How far the player is with the goal of a level.</summary>
    public static QuestProgressState GetState(VelmorinGameProfile profile, RulesHost rules, AchievementsConfigData achievement, int level) =>
        rules.QuestProgressController.GetQuestState(profile, achievement.QuestProgressConfig, level);

    /// <summary>Nothing is left to reach: the next goal lies above what there is in the game.</summary>
    public static bool IsFinished(VelmorinGameProfile profile, RulesHost rules, AchievementsConfigData achievement) =>
        !rules.QuestProgressController.CanBeReached(profile, achievement.QuestProgressConfig, GetLevel(profile, achievement.id));

    public static bool IsReady(VelmorinGameProfile profile, RulesHost rules, AchievementsConfigData achievement) =>
        IsReached(profile, rules, achievement, GetLevel(profile, achievement.id));

    /// <summary>How many levels one claim takes, from the current one on.</summary>
    public static int CountReachedLevels(VelmorinGameProfile profile, RulesHost rules, AchievementsConfigData achievement) =>
        Enumerable.Range(GetLevel(profile, achievement.id), MostLevelsAtOnce)
            .TakeWhile(level => IsReached(profile, rules, achievement, level)).Count();

    /// <summary>Ends at the first that can't be claimed.</summary>
    void ClaimAchievements(VelmorinGameProfile profile, AchievementsClaimDataCommand cmd)
    {
        var levels = profile.AchievementsData.Achievements;
        foreach (var id in cmd.Ids)
        {
            levels.TryAdd(Key(id), FirstLevel);
            if (!Rules.Config<AchievementsConfigProvider>(profile).achievements.TryGetValue(id, out var achievement))
            {
                LogUtil.LogErrorLine($"[AchievementsCommandProcessor] Quest {id} is not in Config");
                return;
            }
            if (!IsReady(profile, Rules, achievement))
            {
                LogUtil.LogErrorLine($"[AchievementsCommandProcessor] Quest {id} is not completed");
                return;
            }
            levels[Key(id)]++;
            Rules.RewardsApplier.ApplyRewards(profile, achievement.rewards, cmd);
        }
    }

    static bool IsReached(VelmorinGameProfile profile, RulesHost rules, AchievementsConfigData achievement, int level) =>
        rules.QuestProgressController.CanBeReached(profile, achievement.QuestProgressConfig, level) &&
        GetState(profile, rules, achievement, level).IsCompleted;

    static string Key(int id) => id.ToString(CultureInfo.InvariantCulture);
}
