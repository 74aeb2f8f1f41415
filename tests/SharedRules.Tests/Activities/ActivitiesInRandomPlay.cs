namespace Velmorin.SharedRules.Tests;

sealed class ActivitiesInRandomPlay : RandomPlayPart
{
    const string Embassy = "embassy_tasks", Rush = "ranking_rush_stage";

    public override string[] Activities => ["daily", "harbour_pass", "login_7_days", Embassy, Rush];

    public override void Aim(CommandDataBase command, DualRun run, System.Random random)
    {
        var now = RulesClock.TimeOfDay;
        var (start, end) = (now.ToISOFormat(), now.AddDays(1).ToISOFormat());
        switch (command)
        {
            case ClientActivitiesStartCommand cmd: cmd.ActivitiesToStart = [new("help_gold", "help_gold", start, start, end)]; break;
            case ActivitiesFinishCommand cmd: cmd.Ids = [random.Pick("help_gold", "daily")]; break;
            case ActivityRefreshEndTimeCommand cmd: (cmd.Id, cmd.EndTime) = ("daily", end); break;
            case ServerActivitiesStartCommand cmd: cmd.ServerActivitiesToStart = [new("sa_always", Guid.Empty, start, start, end)]; break;
            case ServerActivitiesFinishCommand cmd: cmd.Ids = ["sa_always"]; break;
            case StartActivitiesQuestsCommand cmd: cmd.ActivityNames = ["daily", Embassy]; break;
            case FinishActivitiesQuestsCommand cmd when random.Next(4) == 0: cmd.ActivityNames = ["daily"]; break;
            case ClaimQuestRewardCommand cmd when random.Next(2) == 0: (cmd.Ids, cmd.ActivityName) = ([random.Next(101, 126)], ""); break;
            case ClaimQuestRewardCommand cmd: (cmd.Ids, cmd.ActivityName, cmd.ActivityGuid) = ([random.Next(451, 456)], Embassy, run.GuidOf(Embassy)); break;
            case ActivitiesShopsApplyCommand cmd: cmd.Ids = [random.Pick("hard1", "hard2", "hard3", "gem199")]; break;
            case FinishActivitiesShopsCommand cmd: cmd.Ids = ["hard1", "hard2"]; break;
            case StartActivitiesLoginBonusesCommand cmd: cmd.Ids = ["newcomer"]; break;
            case ClaimLoginBonusRewardsCommand cmd: cmd.Id = "newcomer"; break;
            case FinishActivitiesLoginBonusesCommand cmd when random.Next(4) == 0: cmd.Ids = ["newcomer"]; break;
            case StartActivitiesBattlePassesCommand cmd: cmd.Ids = ["bp1"]; break;
            case FinishActivitiesBattlePassesCommand cmd when random.Next(4) == 0: cmd.Ids = ["bp1"]; break;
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
    }
}
