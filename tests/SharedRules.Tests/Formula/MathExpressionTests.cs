namespace Velmorin.SharedRules.Tests;

public sealed class MathExpressionTests
{
    static readonly MathFunctions known = Fill("""
        name,function
        steps,"[0-10]: x+x
        [11-20]: x+x+x"
        half,"[1-5]: ROUND(x/2, 0)
        [6]: 60"
        digits,"ROUND(x/2, 0)"
        Gold,x*2
        endless,endless(x)
        factorial,"[0]: 1
        [1-100]: x*factorial(x-1)"
        """);

    static MathFunctions Fill(string text) => new MathFunctions().Fill(Sheet.Parse("MathFunctions.csv", text));

    [Theory]
    [InlineData("1,2,3", 0, 1)]
    [InlineData("1,2,3", 1.5, 3)]
    [InlineData("1,2,3", 2.5, 3)]
    [InlineData("1,2,3", 7, 3)]
    [InlineData("10", 99, 10)]
    [InlineData("x,1", 4, 4)]
    [InlineData("2+12/x^2", 2, 5)]
    [InlineData("2^3^2", 0, 512)]
    [InlineData("9-3-2", 0, 4)]
    [InlineData("(1+2)/3", 0, 1)]
    [InlineData("2 x", 8, 2)]
    [InlineData("1+1,5", 0, 2)]
    [InlineData("ROUND(2.5)", 0, 3)]
    [InlineData("round(0-2.5)", 0, -3)]
    [InlineData("EXP(0)", 0, 1)]
    [InlineData("1/0", 0, double.PositiveInfinity)]
    [InlineData("steps(x)", 10, 20)]
    [InlineData("steps(x)", 11, 33)]
    [InlineData("steps(x)", 25, 75)]
    [InlineData("steps(x)", -5, -15)]
    [InlineData("1+half(x)*2", 3, 5)]
    [InlineData("half(x)", 6, 60)]
    [InlineData("factorial(x)", 5, 120)]
    public void Values(string formula, double x, double expected)
    {
        var expression = new MathExpression(formula, known);

        Assert.Equal(expected, expression.Evaluate(x));
        Assert.Equal(expected, expression.Evaluate(x));
    }

    [Theory]
    [InlineData("-x", "Unexpected character at pos 0: '-', : -x")]
    [InlineData("2 * X", "Unexpected character at pos 2: 'X', : 2*X")]
    [InlineData("ROUND(-2.5)", "Unexpected character at pos 6: '-', : ROUND(-2.5)")]
    [InlineData("1.2.3", "Invalid number: 1.2.3")]
    [InlineData("(x", "Missing closing parenthesis, _expr:(x")]
    [InlineData("1 +", "Unexpected end of expression, _expr:1+")]
    [InlineData("exp", "Missing ( after EXP, _expr:exp")]
    [InlineData("ROUND(x", "Missing closing parenthesis in ROUND, _expr:ROUND(x")]
    [InlineData("steps(x", "Missing closing parenthesis in funcName:steps, _expr: steps(x")]
    public void Faults_of_a_formula(string formula, string message) =>
        Assert.Equal(message, Assert.Throws<FormatException>(() => new MathExpression(formula, known)).Message);

    [Fact]
    public void Faults_of_an_evaluation()
    {
        Assert.Throws<ArgumentOutOfRangeException>(() => new MathExpression("1,2", known).Evaluate(-1));
        Assert.Throws<KeyNotFoundException>(() => new MathExpression("gold(x)", known).Evaluate(1));
        Assert.Equal("Missing closing parenthesis in ROUND, _expr:ROUND(x/2,0)",
            Assert.Throws<FormatException>(() => new MathExpression("digits(x)", known).Evaluate(1)).Message);
        Assert.Throws<InsufficientExecutionStackException>(() => new MathExpression("endless(x)", known).Evaluate(1));
    }

    [Fact]
    public void A_list_that_holds_no_number_is_logged()
    {
        using var log = RecordingLog.Start();

        Assert.Throws<FormatException>(() => new MathExpression("1,two", known));
        Assert.Contains("Can't parse formula:[1,two] ", Assert.Single(log.Errors));
    }

    [Fact]
    public void The_newer_column_replaces_the_older_for_the_whole_sheet()
    {
        var functions = Fill("""
            name,function,function_v1_0_44
            f,1,"[0-1]: ROUND(x, 0)+5"
            g,7,
            """);

        Assert.Equal(6, functions.functions["f"].Evaluate(1, functions));
        Assert.Throws<FormatException>(() => functions.functions["g"].Evaluate(1, functions));
    }

    [Theory]
    [InlineData("f,x\nf,x", "MathFunctions.csv, row 3, column function: ")]
    [InlineData("f,[a-b]: x", "MathFunctions.csv, row 2, column function: ")]
    public void A_faulty_function_stops_the_fill(string rows, string message)
    {
        using var log = RecordingLog.Start();

        Assert.StartsWith(message, Assert.Throws<SheetException>(() => Fill("name,function\n" + rows)).Message);
        Assert.StartsWith("[MathFunctions] can not parse function f ", Assert.Single(log.Errors));
    }

    [Theory]
    [InlineData(-1, 0)]
    [InlineData(double.NaN, 0)]
    [InlineData(12.99, 12)]
    [InlineData(1e30, ulong.MaxValue)]
    [InlineData(double.PositiveInfinity, ulong.MaxValue)]
    public void To_a_price(double value, ulong expected) => Assert.Equal(expected, RulesMath.ToUInt64(value));

    // Client and server must agree on the last bit: another runtime or system has to give these very numbers.
    [Theory]
    [InlineData("1.25^x", 60, 652530.4467998524)]
    [InlineData("x^4.6", 17, 457156.6465823486)]
    [InlineData("x^0.5", 2, 1.4142135623730951)]
    [InlineData("EXP(x)", 1, 2.718281828459045)]
    [InlineData("EXP(x/7)", 100, 1600320.1896405087)]
    public void The_last_bit_of_powers(string formula, double x, double expected) =>
        Assert.Equal(expected, new MathExpression(formula, known).Evaluate(x));
}
