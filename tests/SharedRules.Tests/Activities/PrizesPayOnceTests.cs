/*
 * Checks that a prize can't be collected again by finishing and restarting its activity or its
 * record out of turn. Each case names an activity, a command that claims and commands that would
 * renew the claim's record. The test claims once in the proper way, then sends finishes, starts
 * and claims under several guids for three rounds. It judges only the player's resources, which
 * must stay as they were after the first claim, whatever became of the single commands.
 */
namespace Velmorin.SharedRules.Tests;

/// <summary>A changed client sends the commands that an honest one sends when a run is over, while it goes on.</summary>
public sealed class PrizesPayOnceTests
{
    /// <summary>
    /// Matches no run that the tests start.
    /// </summary>
    static readonly Guid madeUp = new("99999999-0000-0000-0000-000000000000");

    /// <summary>The prize's activity, what claims it in a run, and what would begin its record anew.</summary>
    public static TheoryData<string, Func<Guid, CommandDataBase>, Func<Guid, CommandDataBase[]>> Prizes => new()
    {
        {
            "daily", run => new ActivitiesShopsApplyCommand { ActivityGuid = run, Ids = ["hard1"], Count = 1 },
            _ => [new FinishActivitiesShopsCommand { Ids = ["hard1"] }]
        },
        {
            "daily", run => new BundlesApplyCommand { ActivityGuid = run, Ids = [101], Count = 1 },
            _ => [new FinishActivitiesBundleGroupsCommand { Ids = ["1"] }]
        },
        {
            "login_week", _ => new ClaimLoginBonusRewardsCommand { Id = "week" }, run =>
            [
                new FinishActivitiesLoginBonusesCommand { Ids = ["week"] },
                new StartActivitiesLoginBonusesCommand { Ids = ["week"], ParentActivityGuid = [run] },
            ]
        },
        {
            "harbour_pass", _ => new ClaimBattlePassRewardsCommand { Id = "bp1" }, run =>
            [
                new FinishActivitiesBattlePassesCommand { Ids = ["bp1"] },
                new StartActivitiesBattlePassesCommand { Ids = ["bp1"], ParentActivityGuid = [run] },
            ]
        },
        {
            "game_event_block_slide", _ => new ClaimQuestRewardCommand { Ids = [2201] }, _ =>
            [
                new FinishActivitiesQuestsCommand { ActivityNames = ["game_event_block_slide"] },
                new StartActivitiesQuestsCommand { ActivityNames = ["game_event_block_slide"] },
            ]
        },
    };

    [Theory]
    [MemberData(nameof(Prizes), DisableDiscoveryEnumeration = true)]
    public void Whatever_a_client_sends_a_run_pays_once(string activity, Func<Guid, CommandDataBase> claim, Func<Guid, CommandDataBase[]> renew)
    {
        // A second run, sa_always, goes on alongside, so that a real guid of the wrong activity
        // can be tried too.
        var run = new DualRun().StartActivity("sa_always").StartActivity(activity).Give("bp_points", 100);
        var (guid, now) = (run.GuidOf(activity), RulesClock.TimeOfDay);
        // Gives the quest case a score that belongs to this very run; the other cases don't depend
        // on it.
        run.Change((profile, _) => (profile.GameEventsData.BlockSlide.ActivityGuid, profile.GameEventsData.BlockSlide.MaxScoreTasks) = (guid, 5000));
        // The renewing commands also set up the record, since the login bonus, the pass and the
        // quests must be started before they can be claimed.
        Send(renew(guid));
        var (unpaid, id) = (Owned(), run.RunOf(activity)!.Id);
        Send(claim(guid));
        var paid = Owned();
        // Without this, a claim that never paid would let the final comparison pass and prove
        // nothing.
        Assert.NotEqual(unpaid, paid);

        for (var round = 0; round < 3; round++)
        {
            var soon = RulesClock.TimeOfDay.AddSeconds(1).ToISOFormat();
            // Tries to move the end to a past moment, finishes the run by both calendars' commands
            // and starts it by both under the made-up guid. The id is the run's own, read before
            // the first claim.
            Send(new ActivityRefreshEndTimeCommand { Id = id, EndTime = now.ToString(CultureInfo.InvariantCulture) },
                new ActivitiesFinishCommand { Ids = [id] }, new ServerActivitiesFinishCommand { Ids = [id] },
                new ClientActivitiesStartCommand { ActivitiesGuids = [madeUp], ActivitiesToStart = [new(id, activity, "", "", soon)] },
                new ServerActivitiesStartCommand { ServerActivitiesToStart = [new(id, madeUp, "", "", soon)] });
            // Renews and claims under a made-up, an empty, a foreign and finally the true guid.
            foreach (var other in new[] { madeUp, Guid.Empty, run.GuidOf("sa_always"), guid }) Send([.. renew(other), claim(other)]);
            // Two seconds pass the end that the start commands asked for, so the next round meets
            // any run they made as already over.
            run.Wait(TimeSpan.FromSeconds(2));
        }

        Assert.Equal(paid, Owned());

        void Send(params CommandDataBase[] commands)
        {
            foreach (var command in commands) run.Try(command);
        }

        // Compares the two sides first, then takes all resources as one text, so a gain of any
        // kind shows.
        string Owned() => RulesJson.Write(run.AssertEqual().Profile.Resources.Resources);
    }
}
