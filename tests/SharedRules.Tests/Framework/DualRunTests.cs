namespace Velmorin.SharedRules.Tests;

public sealed class DualRunTests
{
    [Fact]
    public void Says_where_the_two_profiles_differ()
    {
        var run = new DualRun().Give("gold", 5).AssertEqual();
        run.Profile.AddResource("gold", 2, run.Rules, new UpgradeProfileCommand());
        var failure = Assert.ThrowsAny<Xunit.Sdk.XunitException>(run.AssertEqual);
        Assert.Contains("/Resources/Resources/gold: 7 != 5", failure.Message);
    }
}
