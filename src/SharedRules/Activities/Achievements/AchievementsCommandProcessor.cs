namespace Velmorin.SharedRules;

public sealed class AchievementsCommandProcessor(RulesHost rules) : FeatureCommandProcessor(rules)
{
    const int FirstLevel = 1;

    protected override void RegisterCommands()
    {
        Register<AchievementsClaimDataCommand>(ClaimAchievements);
    }

    public static int GetLevel(VelmorinGameProfile profile, int id) => profile.AchievementsData.Achievements.GetValueOrDefault(Key(id), FirstLevel);

    /// <summary>How far the player is with the goal of the current level.</summary>
    public static QuestProgressState GetState(VelmorinGameProfile profile, RulesHost rules, AchievementsConfigData achievement) =>
        rules.QuestProgressController.GetQuestState(profile, achievement.QuestProgressConfig, GetLevel(profile, achievement.id));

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
            if (!GetState(profile, Rules, achievement).IsCompleted)
            {
                LogUtil.LogErrorLine($"[AchievementsCommandProcessor] Quest {id} is not completed");
                return;
            }
            levels[Key(id)]++;
            Rules.RewardsApplier.ApplyRewards(profile, achievement.rewards, cmd);
        }
    }

    static string Key(int id) => id.ToString(CultureInfo.InvariantCulture);
}
