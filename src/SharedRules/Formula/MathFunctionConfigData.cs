namespace Velmorin.SharedRules;

/// <summary>One function: a formula for each range of x, one a line.</summary>
public sealed class MathFunctionConfigData
{
    public string name;
    public List<MathFunctionRangeData> functions;

    public MathFunctionConfigData(string name, string function, bool is_v1_0_44)
    {
        this.name = name;
        var lines = function.Split('\n');
        functions = lines.Select(line => new MathFunctionRangeData(line, lines.Length == 1, is_v1_0_44)).ToList();
    }

    /// <summary>The first range that holds x counts; the last one serves all that is left.</summary>
    public double Evaluate(double x, MathFunctions mathFunctions)
    {
        var range = functions.Find(range => range.leftRange <= x && x <= range.rightRange) ?? functions.LastOrDefault()
            ?? throw new ArgumentOutOfRangeException(null, $"[MathFunctionConfigData] name:{name}, x:{x}");
        return range.Evaluate(x, mathFunctions);
    }

    public void ResetCache() => functions.ForEach(range => range.ResetData());
}

/// <summary>One line "[from-to]: formula".</summary>
public sealed class MathFunctionRangeData
{
    public int leftRange = int.MinValue;
    public int rightRange = int.MaxValue;
    public string expression;

    MathExpression? mathExpression;

    public MathFunctionRangeData(string mathRangeData, bool isSingleFunction, bool is_v1_0_44)
    {
        if (isSingleFunction && !mathRangeData.Contains(':'))
        {
            expression = mathRangeData;
            return;
        }
        // Spreadsheets write ROUND with a number of digits; the formulas know only whole numbers.
        if (!is_v1_0_44) mathRangeData = mathRangeData.Replace(", 0", "");
        else if (mathRangeData.Contains("ROUND(")) mathRangeData = mathRangeData.ReplaceFirst(", 0)", ")");
        var parts = mathRangeData.Replace(" ", "").Replace("[", "").Replace("]", "").Split(':');
        if (parts.Length < 2) throw new FormatException($"\"{mathRangeData}\" has not the form [from-to]: formula");
        var range = parts[0].Split('-');
        leftRange = int.Parse(range[0], CultureInfo.InvariantCulture);
        rightRange = range.Length > 1 ? int.Parse(range[1], CultureInfo.InvariantCulture) : leftRange;
        expression = parts[1];
    }

    public double Evaluate(double x, MathFunctions mathFunctions) =>
        (mathExpression ??= new MathExpression(expression, mathFunctions)).Evaluate(x);

    /// <summary>Drops the formula and the results that it keeps.</summary>
    public void ResetData() => mathExpression = null;
}
