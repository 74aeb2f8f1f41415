namespace Velmorin.Playthrough;

/// <summary>
/// A new player's first hour, over the real windows and the real server. To read what was reached when, and see it in artifacts/first-hour/:
/// <c>VELMORIN_PICTURES=1 dotnet test --project tests/Playthrough --filter-class '*FirstHourTests' --output Detailed</c>
/// </summary>
public sealed class FirstHourTests(ITestOutputHelper output) : PlayedGame
{
    const int LastQuest = 46;

    /// <summary>Neither too late nor so soon that nobody can follow.</summary>
    static readonly (string What, int From, int To)[] minutes =
    [
        ("building 2", 1, 5), ("amara", 7, 15), ("lantern 1", 12, 26), ("building 8", 24, 45), ("quest 40", 35, 70), ("story_3_1", 35, 80),
        ($"quest {LastQuest}", 45, 90),
    ];

    [Fact]
    public void Tutorials_and_the_pointer_lead_a_new_player_through_the_first_hour()
    {
        WithShortageOffers = true;
        Launch();
        // Windows paint their lights when they open; on a screen that nobody sees, small ones will do.
        if (!Pictures.AreWanted) Game.SetView(Game.CanvasSize / 10);
        SetSail();
        var beginner = new Beginner(this);

        try
        {
            beginner.PlayThrough(LastQuest);
        }
        finally
        {
            output.WriteLine(beginner.Diary.Tell(time => $"minute {(int)time.TotalMinutes,2}"));
        }

        Assert.Empty(beginner.Diary.Missed(minutes, TimeSpan.FromMinutes(1)));
        Assert.True(Profile.Tutorial.MainTutorialCompleted);
    }
}
