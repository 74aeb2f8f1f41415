/*
 * Checks the number helpers: near equality, keyed curves, noise and smooth paths. Expected values
 * are worked out by hand where a formula gives them; noise and path speed are held to ranges over
 * many samples instead.
 */
using System.Numerics;

namespace Velmorin.Engine.Tests;

public class MathsTests
{
    /// <summary>
    /// The allowed gap grows with the size of the numbers: 0.0005 passes at 1000, while 1e-9 fails
    /// beside zero. Equal infinities need care, as their difference is not a number.
    /// </summary>
    [Theory]
    [InlineData(0, 0, true)]
    [InlineData(0, 1e-9, false)]
    [InlineData(1, 1.0000005, true)]
    [InlineData(1, 1.00001, false)]
    [InlineData(-1000, -1000.0005, true)]
    [InlineData(float.PositiveInfinity, float.PositiveInfinity, true)]
    public void Nearly_equal(float a, float b, bool equal) => Assert.Equal(equal, Nearly.Equal(a, b));

    [Fact]
    public void Curve_runs_through_its_keys()
    {
        // The keys come unsorted. Slopes of 2 make a straight line from 1 to 3, the infinite slope
        // holds 3 until the last key, and outside the keys the end values hold.
        var curve = new Curve(new CurveKey(3, 5, In: float.PositiveInfinity), new CurveKey(0, 1, Out: 2), new CurveKey(1, 3, In: 2));
        Assert.Equal([1, 1, 2, 3, 3, 5, 5], new[] { -1f, 0, 0.5f, 1, 2.9f, 3, 9 }.Select(curve.At));
        Assert.Equal(3, curve.Length);
        Assert.Equal((0, 0), (new Curve().Length, new Curve().At(1)));

        var ease = new Curve(new CurveKey(0, 0), new CurveKey(1, 1));
        // Flat slopes give 3t² - 2t³: at 0.25 that is 0.1875 - 0.03125 = 0.15625.
        Assert.Equal([0.15625f, 0.5f, 0.84375f], [ease.At(0.25f), ease.At(0.5f), ease.At(0.75f)]);
        Assert.Equal(0.3f, Curve.Lines((0, 0), (1, 1), (2, 0)).At(1.7f), 1e-5);
    }

    [Fact]
    public void Weights_pull_the_curve_towards_the_slopes()
    {
        var flat = new Curve(new CurveKey(0, 0, OutWeight: 0.8f), new CurveKey(1, 1, InWeight: 0.8f));
        Assert.Equal(0.5, flat.At(0.5f), 1e-4);
        Assert.True(flat.At(0.25f) < new Curve(new CurveKey(0, 0), new CurveKey(1, 1)).At(0.25f));
        // Weights change the pace, not a straight line.
        Assert.Equal(0.3, new Curve(new CurveKey(0, 0, Out: 1, OutWeight: 0.9f), new CurveKey(1, 1, In: 1)).At(0.3f), 1e-4);
    }

    [Fact]
    public void Noise_is_smooth_and_uses_its_range()
    {
        var (least, most) = (1f, 0f);
        for (var i = -5000; i < 5000; i++)
        {
            var here = Noise.Perlin(i * 0.05f, i * 0.013f);
            Assert.InRange(Math.Abs(here - Noise.Perlin((i + 1) * 0.05f, (i + 1) * 0.013f)), 0, 0.12f);
            (least, most) = (Math.Min(least, here), Math.Max(most, here));
        }
        Assert.InRange(least, 0, 0.2f);
        Assert.InRange(most, 0.8f, 1);
        // At whole coordinates the noise is the middle of its range.
        Assert.Equal(0.5f, Noise.Perlin(-3, 7));
    }

    [Fact]
    public void Path_passes_its_points_at_even_speed()
    {
        Vector2[] through = [new(0, 0), new(100, 0), new(100, 100), new(0, 200)];
        var path = new SmoothPath(through, 5);
        // Stops holds the distance along the path at which each given point lies.
        for (var i = 0; i < through.Length; i++) Assert.Equal(0, Vector2.Distance(through[i], path.At(path.Stops[i])), 0.01);
        // A straight line between two places 2 apart on the path can't be longer than 2, and bends
        // make it a little shorter.
        for (var distance = 0f; distance < path.Length - 2; distance += 2)
            Assert.InRange(Vector2.Distance(path.At(distance), path.At(distance + 2)), 1.8f, 2.01f);
        Assert.Equal(through[^1], path.At(1e9f));
        Assert.Equal(Vector2.Zero, new SmoothPath([], 5).At(3));
        Assert.Equal(new Vector2(7), new SmoothPath([new(7)], 5).At(3));
    }
}
