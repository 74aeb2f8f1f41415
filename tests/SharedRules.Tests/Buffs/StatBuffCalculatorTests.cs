namespace Velmorin.SharedRules.Tests;

public sealed class StatBuffCalculatorTests
{
    readonly StatBuffCalculator<int> calculator = new();
    readonly VelmorinGameProfile profile = DualRun.NewPlayer();

    [Fact]
    public void All_kinds_together()
    {
        Assert.Equal(100, calculator.Evaluate(profile, 0, 100));

        calculator.RegisterBuffs("a", (_, _) => 0.5m, (_, target) => target, (_, _) => 0.1m);
        calculator.RegisterBuff("b", (_, _) => 0.25m, StatBuffCalculationType.BaseMultiplier);

        Assert.Equal(203.5m, calculator.Evaluate(profile, 10, 100));
    }

    [Theory]
    [InlineData(0.019, 0.01)]
    [InlineData(-0.015, -0.02)]
    [InlineData(0.004, 0)]
    public void Every_buff_counts_in_whole_hundredths(double value, double counted)
    {
        calculator.RegisterBuff("a", (_, _) => value.ToDecimal(), StatBuffCalculationType.Addition);

        Assert.Equal(counted.ToDecimal(), calculator.Evaluate(profile, 0, 0));
        Assert.Equal([("a", counted.ToDecimal())], calculator.GetBuffValues(profile, 0, StatBuffCalculationType.Addition, true));
        Assert.Equal(counted != 0 ? 1 : 0, calculator.GetBuffValues(profile, 0, StatBuffCalculationType.Addition, false).Count);
    }

    [Fact]
    public void The_first_buff_of_an_id_stays()
    {
        using var log = RecordingLog.Start();
        calculator.RegisterBuff("a", (_, _) => 1, StatBuffCalculationType.FinalMultiplier);
        calculator.RegisterBuff("a", (_, _) => 1, StatBuffCalculationType.BaseMultiplier);
        calculator.RegisterBuff("a", (_, _) => 9, StatBuffCalculationType.None);
        Assert.Empty(log.Errors);

        calculator.RegisterBuff("a", (_, _) => 9, StatBuffCalculationType.FinalMultiplier);

        Assert.EndsWith("RegisterBuff: FinalMultiplier buff with ID a already exists.", Assert.Single(log.Errors));
        Assert.Equal(4, calculator.Evaluate(profile, 0, 1));
        Assert.Throws<ArgumentOutOfRangeException>(() => calculator.GetBuffValues(profile, 0, StatBuffCalculationType.None, true));
    }
}
