namespace Velmorin.SharedRules.Tests;

sealed class ActivitiesInRandomPlay : RandomPlayPart
{
    const string Embassy = "embassy_tasks", Rush = "ranking_rush_stage", Pass = "harbour_pass", Calendar = "login_week";

    public override string[] Activities => ["daily", Pass, Calendar, Embassy, Rush];

    public override void Aim(CommandDataBase command, DualRun run, System.Random random)
    {
        var now = RulesClock.TimeOfDay;
        var (start, end) = (now.ToISOFormat(), now.AddDays(1).ToISOFormat());
        switch (command)
        {
            case ClientActivitiesStartCommand cmd: cmd.ActivitiesToStart = [new("help_gold", "help_gold", start, start, end)]; break;
            case ActivitiesFinishCommand cmd: cmd.Ids = [random.Pick("help_gold", "daily")]; break;
            case ActivityRefreshEndTimeCommand cmd: (cmd.Id, cmd.EndTime) = ("daily", end); break;
            case ServerActivitiesStartCommand cmd:
                cmd.ServerActivitiesToStart = [new("sa_always", Guid.Empty, start, start, end)];
                run.ChangeEvents(events => events.List.Activities.Add(new() { Id = "sa_always", StartedAt = start, FinishedAt = end }));
                break;
            case ServerActivitiesFinishCommand cmd:
                cmd.Ids = ["sa_always"];
                run.ChangeEvents(events => events.List.Activities.RemoveAll(listed => listed.Id == "sa_always"));
                break;
            case StartActivitiesQuestsCommand cmd: cmd.ActivityNames = ["daily", Embassy]; break;
            case FinishActivitiesQuestsCommand cmd when random.Next(4) == 0: cmd.ActivityNames = ["daily"]; break;
            case ClaimQuestRewardCommand cmd when random.Next(2) == 0: (cmd.Ids, cmd.ActivityName) = ([random.Next(101, 126)], ""); break;
            case ClaimQuestRewardCommand cmd: (cmd.Ids, cmd.ActivityName, cmd.ActivityGuid) = ([random.Next(451, 456)], Embassy, run.GuidOf(Embassy)); break;
            case ActivitiesShopsApplyCommand cmd:
                (cmd.ActivityGuid, cmd.Ids) = (run.GuidOf("daily"), [random.Pick("hard1", "hard2", "hard3", "gem199")]);
                break;
            case FinishActivitiesShopsCommand cmd: (cmd.Ids, _) = (["hard1", "hard2"], MaybeEnd("daily")); break;
            case StartActivitiesLoginBonusesCommand cmd: (cmd.Ids, cmd.ParentActivityGuid) = (["week"], [run.GuidOf(Calendar)]); break;
            case ClaimLoginBonusRewardsCommand cmd: cmd.Id = "week"; break;
            case FinishActivitiesLoginBonusesCommand cmd: (cmd.Ids, _) = (["week"], MaybeEnd(Calendar)); break;
            case StartActivitiesBattlePassesCommand cmd: (cmd.Ids, cmd.ParentActivityGuid) = (["bp1"], [run.GuidOf(Pass)]); break;
            case FinishActivitiesBattlePassesCommand cmd: (cmd.Ids, _) = (["bp1"], MaybeEnd(Pass)); break;
            case ClaimBattlePassRewardsCommand cmd:
                cmd.Id = "bp1";
                run.Give("bp_points", 100);
                break;
            case BuyPremiumBattlePassCommand cmd:
                cmd.Id = "bp1";
                run.Give("real", 5);
                break;
            case PlayerAchievementsUnlockCommand cmd: cmd.Ids = [random.Pick("first_lantern", "three_lanterns")]; break;
            case ClaimRatingRewardsCommand cmd: (cmd.ActivityGuid, cmd.RatingId) = (run.GuidOf(Rush), 3); break;
        }

        // Otherwise nothing can be finished for days.
        DualRun MaybeEnd(string activityName) => random.Next(4) == 0 ? run.FinishActivity(activityName) : run;
    }
}
