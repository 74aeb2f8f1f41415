using System.Collections.Concurrent;

namespace Velmorin.SharedRules;

/// <summary>
/// A formula of a config cell. Either a list of numbers, of which x picks one ("10,20,50"),
/// or an expression of x: "100*(x+1)^2", with EXP(), ROUND() and the functions of the table.
/// </summary>
public sealed class MathExpression
{
    readonly double[]? numbers;
    readonly INode? root;
    readonly ConcurrentDictionary<double, double> cache = new();

    public MathExpression(string formula, MathFunctions customMathFunctions)
    {
        if (formula.Contains(',') && formula.IndexOfAny(['x', '+', '(', '*']) < 0) numbers = ReadNumbers(formula);
        else root = new Parser(formula, customMathFunctions).Parse();
    }

    public double Evaluate(double x)
    {
        if (root is not null) return cache.TryGetValue(x, out var known) ? known : cache[x] = root.Eval(x);
        // Halves go to the even neighbour; past the end the last number serves.
        var index = Math.Round(x);
        return index >= numbers!.Length ? numbers[^1]
            : index >= 0 ? numbers[(int)index]
            : throw new ArgumentOutOfRangeException(nameof(x), x, "A list of numbers has no place below 0");
    }

    double[] ReadNumbers(string formula)
    {
        try
        {
            return Array.ConvertAll(formula.Split(','),
                piece => double.Parse(piece, NumberStyles.Float, CultureInfo.InvariantCulture));
        }
        catch (Exception fault)
        {
            LogUtil.LogError(this, $"Can't parse formula:[{formula}] {fault.Message}");
            throw;
        }
    }
}
