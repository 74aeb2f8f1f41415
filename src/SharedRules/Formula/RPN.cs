using System.Text;

namespace Velmorin.SharedRules;

/// <summary>
/// Works out short texts of numbers and operators, such as the "(1|0)&amp;1" that an unlock condition becomes:
/// "&amp;" multiplies, "|" takes the larger.
/// </summary>
public static class RPN
{
    public static double Calculate(string input) => Counting(GetExpression(input));

    /// <summary>The same tokens with every operator behind its values, a blank after each.</summary>
    public static string GetExpression(string input)
    {
        var output = new StringBuilder();
        var operators = new Stack<char>();
        for (var i = 0; i < input.Length; i++)
        {
            var c = input[i];
            if (IsDigit(c))
            {
                output.Append(ReadToken(input, ref i)).Append(' ');
            }
            else if (c == '(')
            {
                operators.Push(c);
            }
            else if (c == ')')
            {
                for (var top = operators.Pop(); top != '('; top = operators.Pop()) output.Append(top).Append(' ');
            }
            else if (IsOperator(c))
            {
                // At most one waiting operator goes first: unlock texts need no more, and the results are settled.
                if (operators.TryPeek(out var top) && GetPriority(top) >= GetPriority(c)) output.Append(operators.Pop()).Append(' ');
                operators.Push(c);
            }
        }
        while (operators.TryPop(out var left)) output.Append(left).Append(' ');
        return output.ToString();
    }

    public static double Counting(string input)
    {
        var values = new Stack<double>();
        var result = 0.0;
        for (var i = 0; i < input.Length; i++)
        {
            if (IsDigit(input[i]))
            {
                values.Push(ValueToFloat(ReadToken(input, ref i)));
            }
            else if (IsOperator(input[i]))
            {
                var b = values.Pop();
                var a = values.Pop();
                result = input[i] switch
                {
                    '&' or '*' => a * b,
                    '|' => Math.Max(a, b),
                    '+' => a + b,
                    '-' => a - b,
                    '/' => a / b,
                    '^' => ToFifteenDigits(RulesMath.Pow(ToFifteenDigits(a), ToFifteenDigits(b))),
                    _ => result,
                };
                values.Push(result);
            }
        }
        return values.Peek();
    }

    public static bool IsDelimeter(char c) => c is ' ' or '=';

    public static bool IsOperator(char c) => "+-/*^()&|".Contains(c);

    public static bool IsDigit(char c) => char.IsDigit(c) || c == '%';

    public static byte GetPriority(char c) => "()+-|&*/^".IndexOf(c) is >= 0 and var priority ? (byte)priority : (byte)9;

    /// <summary>Both "," and "." are decimal points; what is no number counts as 0.</summary>
    public static float ValueToFloat(string text) =>
        float.TryParse(text.Replace(',', '.'), NumberStyles.Float, CultureInfo.InvariantCulture, out var value) ? value : 0;

    /// <summary>Leaves <paramref name="i"/> on the token's last character.</summary>
    static string ReadToken(string input, ref int i)
    {
        var start = i;
        while (i < input.Length && !IsDelimeter(input[i]) && !IsOperator(input[i])) i++;
        return input[start..i--];
    }

    static double ToFifteenDigits(double value) =>
        double.Parse(value.ToString("G15", CultureInfo.InvariantCulture), CultureInfo.InvariantCulture);
}
