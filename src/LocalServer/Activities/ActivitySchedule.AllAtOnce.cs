namespace Velmorin.LocalServer;

public sealed partial class ActivitySchedule
{
    const string SoonClaimed = "ranking_rush_fellow_power", SoonOver = "mt_recruit_2";

    /// <summary>
    /// For a server on which everything can be tried: every event began yesterday and returns each week for the whole
    /// week. One comes to its claim phase in ten minutes, and one ends in twenty.
    /// </summary>
    public void RunAllAtOnce()
    {
        var now = Now.ToISOFormat().ToDateTimeISOFormat();
        foreach (var row in Rows.activities.Values.Where(row => row.activityDayType != ActivityDayType.Always))
        {
            var plan = new RunPlan(row.id, now - RunPlan.Day, RunPlan.Week, RunPlan.Week, IsCrossServer: row.has_cross_server);
            Replan(row.id switch
            {
                SoonClaimed => plan with { FirstStart = now.AddMinutes(10).AddSeconds(row.claim_rewards_duration) - plan.Length },
                SoonOver => plan with { FirstStart = now.AddMinutes(20) - plan.Length, Runs = 1 },
                _ => plan,
            });
        }
    }
}
