namespace Velmorin.Engine.Tests;

public class EasingTests
{
    [Fact]
    public void Every_ease_runs_from_0_to_1_without_a_jump()
    {
        var all = Enum.GetValues<Ease>();
        Assert.Equal(Enumerable.Range(-1, 33), all.Select(ease => (int)ease).Order());
        foreach (var ease in all)
        {
            Assert.Equal((0, 1), (Easing.At(ease, 0), Easing.At(ease, 1)));
            for (var i = 0; i < 1000; i++)
            {
                var step = Math.Abs(Easing.At(ease, (i + 1) / 1000.0) - Easing.At(ease, i / 1000.0));
                // A circle stands upright at one end: its steepest thousandth is the widest of all.
                Assert.True(step < 0.05, $"{ease} jumps by {step} at {i}");
            }
        }
    }

    [Theory]
    [InlineData(Ease.Default, 0.75)]
    [InlineData(Ease.Custom, 0.5)]
    [InlineData(Ease.InSine, 0.292893)]
    [InlineData(Ease.InQuad, 0.25)]
    [InlineData(Ease.OutCubic, 0.875)]
    [InlineData(Ease.InQuart, 0.0625)]
    [InlineData(Ease.OutQuint, 0.96875)]
    [InlineData(Ease.InExpo, 0.03125)]
    [InlineData(Ease.InCirc, 0.133975)]
    [InlineData(Ease.InElastic, -0.015625)]
    [InlineData(Ease.InBack, -0.087698)]
    [InlineData(Ease.OutBounce, 0.765625)]
    public void Half_way(Ease ease, double expected) => Assert.Equal(expected, Easing.At(ease, 0.5), 1e-5);
}
