/*
 * Writes tutorial state into the profile: one command sets the main tutorial's flag and reports it
 * to analytics, the other saves the progress of a single tutorial. The step from not completed to
 * completed is what pays a tutorial's rewards.
 */
namespace Velmorin.SharedRules;

public sealed class TutorialCommandProcessor(RulesHost rules) : FeatureCommandProcessor(rules)
{
    protected override void RegisterCommands()
    {
        Register<TutorialSetMainTutorCompletedCommand>(SetMainTutorCompleted);
        Register<TutorialSaveProgressCommand>(SaveProgress);
    }

    void SetMainTutorCompleted(VelmorinGameProfile profile, TutorialSetMainTutorCompletedCommand cmd)
    {
        profile.Tutorial.MainTutorialCompleted = cmd.Completed;
        var player = profile.Profile;
        Rules.AnalyticsService.SendTutorialCompletedEvent(
            profile._id.ToString(), player.QuilloraRawUserId ?? "", player.AuthId ?? "", player.LastPlatform ?? "");
    }

    void SaveProgress(VelmorinGameProfile profile, TutorialSaveProgressCommand cmd)
    {
        // Read before the write below; afterwards a first completion would look like an old one
        // and pay nothing.
        var wasCompleted = profile.Tutorial.IsCompleted(cmd.Id);
        // Taking a completion back would let its rewards be collected again.
        profile.Tutorial.TutorialProgress[cmd.Id] = cmd.Progress with { IsCompleted = wasCompleted || cmd.Progress.IsCompleted };
        if (wasCompleted || !cmd.Progress.IsCompleted) return;

        // The progress is already stored here, so an id without config still counts as completed
        // and only logs an error.
        if (Rules.Config<TutorialConfigDataProvider>(profile).Tutorials.TryGetValue(cmd.Id, out var tutorial))
        {
            Rules.RewardsApplier.ApplyRewards(profile, tutorial.Rewards, cmd);
        }
        else
        {
            LogUtil.LogError(this, $"No tutorial config data found for tutorial {cmd.Id}");
        }
    }
}
