namespace Velmorin.SharedRules.Tests;

/// <summary>Commands whose result depends on the time must not go back in it.</summary>
public sealed class ClientTimeTests
{
    [Theory]
    [InlineData("", true)]
    [InlineData("2026-03-04 11:59:59", true)]
    [InlineData("2026-03-04 12:00:00", true)]
    [InlineData("2026-03-04 12:00:01", false)]
    public void No_command_comes_from_before_the_last_one(string lastCommandTime, bool passes)
    {
        const string now = "2026-03-04 12:00:00";
        var run = new DualRun(profile => profile.Profile.LastCommandTime = lastCommandTime);
        var fault = run.Try(new ProfileClaimDailyRewardCommand { ClientUtcDateTime = now });

        Assert.Equal(passes ? null : "[FeatureCommandProcessor] Client time is invalid. lastCommandUtc: " +
            $"{lastCommandTime}, Client time: {now} for command: ProfileClaimDailyRewardCommand", fault?.Message);
        Assert.Equal(passes ? now : lastCommandTime, run.Profile.Profile.LastCommandTime);
        run.AssertEqual();
    }
}
