namespace Velmorin.SharedRules.Tests;

/// <summary>Whether the sheets, played by the rules, give the first day that the game wants its players to have.</summary>
public sealed class FirstDayTests
{
    /// <summary>The chests of the daily tasks, which no command opens yet.</summary>
    static readonly string[] chests =
    [
        "building_plan 8", "gift_honeyjar 2", "gems 50", "limit_break_stone 13", "skill_scroll 12", "insight_box 10",
        "artifact_upgrade_resource 40", "awaken_pearl 6", "handcraft_kit 3", "earning_card 1", "wish_coin 1",
    ];

    /// <summary>Neither too late nor so soon that nobody can follow.</summary>
    static readonly (string What, int From, int To)[] minutes =
    [
        ("building 2", 1, 4), ("limit break 10", 5, 12), ("amara", 7, 12), ("stage 2", 14, 23), ("building 8", 25, 45),
        ("rank 6", 30, 60), ("quest 47", 40, 65), ("stage 5", 45, 65),
    ];

    [Fact]
    public void The_first_day()
    {
        var player = new FirstDayPlayer();
        player.Play(TimeSpan.FromHours(1));

        Assert.InRange(player.LongestPause, 0, 30);

        player.GoAway(TimeSpan.FromMinutes(90));
        player.Play(TimeSpan.FromMinutes(25));
        player.Find(chests);
        player.Play(TimeSpan.FromMinutes(2));
        player.GoAway(TimeSpan.FromMinutes(150));
        player.Play(TimeSpan.FromMinutes(20));
        player.GoAway(TimeSpan.FromMinutes(240));
        player.Play(TimeSpan.FromMinutes(25));

        Assert.Equal([], minutes.Select(goal => (goal.What, goal.From, goal.To, Reached: player.Reached.GetValueOrDefault(goal.What, double.NaN)))
            .Where(goal => !(goal.Reached >= goal.From && goal.Reached <= goal.To)));
        Assert.InRange(player.Profile.Village.Buildings.Count, 12, 14);
        Assert.InRange(player.Profile.Stage.stage_num, 6UL, 7UL);
        Assert.InRange(player.Profile.Profile.PlayerRank, 7, 9);
        Assert.InRange(player.Quest, 54, 56);
        Assert.InRange(player.Income, 70_000UL, 200_000UL);
        player.AssertBothSidesEqual();
    }
}
