namespace Velmorin.SharedRules.Tests;

public sealed class ValueCurveTests
{
    static ValueCurve Curve(WrapMode after, params SerializedKeyframe[] keys) => new() { wm1 = WrapMode.Clamp, wm2 = after, keys = keys };

    static SerializedKeyframe Key(double x, double y, double tangent = 0) => new() { x = x, y = y, t1 = tangent, t2 = tangent };

    [Theory]
    [InlineData(WrapMode.Clamp, 5, 50)]
    [InlineData(WrapMode.Clamp, -3, 0)]
    [InlineData(WrapMode.Clamp, 12, 100)]
    [InlineData(WrapMode.Loop, 10, 0)]
    [InlineData(WrapMode.PingPong, 12, 89.6)]
    public void Between_and_beyond_the_keys(WrapMode after, double t, double expected) =>
        Assert.Equal(expected.ToDecimal(), Curve(after, Key(0, 0), Key(10, 100)).Evaluate(t.ToDecimal()));

    [Fact]
    public void Special_curves()
    {
        Assert.Equal(0, new ValueCurve().Evaluate(3));
        Assert.Equal(1.23456m, Curve(WrapMode.Loop, Key(0, 1.23456)).Evaluate(3));
        Assert.Equal(5, Curve(WrapMode.Clamp, Key(0, 5, 3), Key(10, 5, -8)).Evaluate(7));
        Assert.Equal(2, Curve(WrapMode.Clamp, Key(0, 2, double.PositiveInfinity), Key(10, 9)).Evaluate(9.9m));
        Assert.Throws<DivideByZeroException>(() => Curve(WrapMode.Loop, Key(1, 0), Key(1, 9)).Evaluate(1));
    }

    [Fact]
    public void Weights_bend_the_curve()
    {
        // With weights 0 and 1 both inner points lie on the first key: x = u^3, y = u^3 at zero tangents.
        var first = Key(0, 0) with { w2 = 0, wm = WeightedMode.Out };
        var last = Key(8, 8) with { w2 = 1, wm = WeightedMode.In };

        // u = 0.5 at x = 1: 3 * 0.5 * 0.25 + 0.125 = 0.5 of the height.
        Assert.Equal(4, Curve(WrapMode.Clamp, first, last).Evaluate(1));
    }

    [Fact]
    public void Rounding()
    {
        var line = Curve(WrapMode.Clamp, Key(0, 0, 1), Key(10, 10, 1));

        Assert.Equal(0.1234m, line.Evaluate(0.12345m));
        Assert.Equal(0.1236m, line.Evaluate(0.12355m));
        Assert.Equal(2UL, line.RoundedEvaluate(2.5m));
        Assert.Throws<OverflowException>(() => Curve(WrapMode.Clamp, Key(0, -3)).RoundedEvaluate(0));
    }

    [Fact]
    public void Text_and_back()
    {
        var curve = Curve(WrapMode.Loop, Key(0, 1), Key(10, 2.5, double.NegativeInfinity));

        Assert.StartsWith("""{"wm1":1,"wm2":2,"keys":[{"x":0,"y":1,"t1":0,"t2":0,"w1":0,"w2":0,"wm":0},""", curve.ToString());
        Assert.EndsWith(""","StartTime":0,"EndTime":10,"length":2}""", curve.ToString());
        Assert.Equal(curve.ToString(), ValueCurve.FromJson(curve.ToJson(true)).ToString());
        Assert.Equal(0, ValueCurve.FromJson("null").length);
        Assert.Equal("Index 2 is out of range for ValueCurve with length 2",
            Assert.Throws<IndexOutOfRangeException>(() => curve[2]).Message);
    }
}
