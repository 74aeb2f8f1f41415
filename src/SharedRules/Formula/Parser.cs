namespace Velmorin.SharedRules;

/// <summary>Reads one expression from left to right. What stands behind it is ignored: "2x" is 2.</summary>
sealed class Parser(string formula, MathFunctions customMathFunctions)
{
    readonly string expr = formula.Replace(" ", "");
    int pos;

    char Current => pos < expr.Length ? expr[pos] : '\0';

    public INode Parse() => ParseExpression();

    INode ParseExpression()
    {
        var left = ParseTerm();
        while (true)
        {
            if (Skip('+')) left = new BinaryOpNode(left, ParseTerm(), (a, b) => a + b);
            else if (Skip('-')) left = new BinaryOpNode(left, ParseTerm(), (a, b) => a - b);
            else return left;
        }
    }

    INode ParseTerm()
    {
        var left = ParseFactor();
        while (true)
        {
            if (Skip('*')) left = new BinaryOpNode(left, ParseFactor(), (a, b) => a * b);
            else if (Skip('/')) left = new BinaryOpNode(left, ParseFactor(), (a, b) => a / b);
            else return left;
        }
    }

    INode ParseFactor()
    {
        var value = ParsePrimary();
        return Skip('^') ? new BinaryOpNode(value, ParseFactor(), RulesMath.Pow) : value;
    }

    INode ParsePrimary()
    {
        if (pos >= expr.Length) throw new FormatException("Unexpected end of expression, _expr:" + expr);
        if (Skip('('))
        {
            var inner = ParseExpression();
            return Skip(')') ? inner : throw new FormatException("Missing closing parenthesis, _expr:" + expr);
        }
        if (char.IsAsciiDigit(Current) || Current == '.') return ParseNumber();
        if (Skip('x')) return new VariableNode();
        var rest = expr[pos..];
        if (StartsWith(FuncNode.Exp)) return ParseBuiltIn(FuncNode.Exp);
        if (StartsWith(FuncNode.Round)) return ParseBuiltIn(FuncNode.Round);
        if (customMathFunctions.functions.Keys.Any(StartsWith)) return ParseCustom();
        throw new FormatException($"Unexpected character at pos {pos}: '{Current}', : {expr}");

        bool StartsWith(string name) => rest.StartsWith(name, StringComparison.OrdinalIgnoreCase);
    }

    INode ParseNumber()
    {
        var start = pos;
        while (char.IsAsciiDigit(Current) || Current == '.') pos++;
        var text = expr[start..pos];
        return double.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out var number)
            ? new ConstNode(number)
            : throw new FormatException("Invalid number: " + text);
    }

    INode ParseBuiltIn(string name) => ParseCall(name, $"Missing ( after {name}, _expr:{expr}",
        $"Missing closing parenthesis in {name}, _expr:{expr}");

    INode ParseCustom()
    {
        var end = expr.IndexOf('(', pos);
        if (end < 0) throw new ArgumentOutOfRangeException(null, $"Missing ( after funcName {expr[pos..]}, _expr: {expr}");
        var name = expr[pos..end];
        return ParseCall(name, $"Missing ( after funcName {name}, _expr: {expr}",
            $"Missing closing parenthesis in funcName:{name}, _expr: {expr}");
    }

    INode ParseCall(string name, string noOpening, string noClosing)
    {
        pos += name.Length;
        if (!Skip('(')) throw new FormatException(noOpening);
        var argument = ParseExpression();
        return Skip(')') ? new FuncNode(name, argument, customMathFunctions) : throw new FormatException(noClosing);
    }

    bool Skip(char expected)
    {
        if (Current != expected) return false;
        pos++;
        return true;
    }
}
