/*
 * Marks achievements as unlocked once the condition in their config row holds; the command only
 * proposes ids. An id that is unknown or whose condition fails is logged and passed over, and the
 * others still count.
 */
namespace Velmorin.SharedRules;

public sealed class PlayerAchievementsCommandProcessor(RulesHost rules) : FeatureCommandProcessor(rules)
{
    protected override void RegisterCommands()
    {
        Register<PlayerAchievementsUnlockCommand>(Unlock);
    }

    void Unlock(VelmorinGameProfile profile, PlayerAchievementsUnlockCommand cmd)
    {
        var unlocked = (profile.PlayerAchievementsData ??= new()).Unlocked;
        // The filter runs lazily, id by id, so a repeated id is skipped once its first copy is
        // marked.
        foreach (var id in cmd.Ids.Where(id => !unlocked.ContainsKey(id)))
        {
            if (!Rules.Config<PlayerAchievementsConfigProvider>(profile).achievements.TryGetValue(id, out var achievement))
            {
                LogUtil.LogErrorLine($"[PlayerAchievementsCommandProcessor] Achievement {id} is not in Config");
            }
            else if (achievement.BinaryUnlock.IsUnlocked(profile, Rules.QuestProgressController))
            {
                unlocked[id] = true;
            }
            else
            {
                LogUtil.LogErrorLine($"[PlayerAchievementsCommandProcessor] Achievement {id} BinaryUnlock is not satisfied");
            }
        }
    }
}
