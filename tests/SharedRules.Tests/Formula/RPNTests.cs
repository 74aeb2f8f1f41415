namespace Velmorin.SharedRules.Tests;

public sealed class RPNTests
{
    [Theory]
    [InlineData("1&0", 0)]
    [InlineData("1|0", 1)]
    [InlineData("(1|0)&1", 1)]
    [InlineData("1|0&0", 1)]
    [InlineData("0|0", 0)]
    [InlineData("(0|1)&(1|0)&1", 1)]
    [InlineData("( 0 | 1 ) = & 1", 1)]
    [InlineData("2^10", 1024)]
    [InlineData("7/2", 3.5)]
    [InlineData("1,5+1", 2.5)]
    [InlineData("10-2*3+1", 3)]
    [InlineData("50%+1", 1)]
    [InlineData("0.1", 0.10000000149011612)]
    public void Values(string text, double expected) => Assert.Equal(expected, RPN.Calculate(text));

    [Theory]
    [InlineData("1&")]
    [InlineData("1)")]
    [InlineData("")]
    public void Faults(string text) => Assert.Throws<InvalidOperationException>(() => RPN.Calculate(text));

    [Fact]
    public void Operators_stand_behind_their_values() => Assert.Equal("10 2 3 * 1 + - ", RPN.GetExpression("10-2*3+1"));
}
