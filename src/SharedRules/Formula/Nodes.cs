using System.Runtime.CompilerServices;

namespace Velmorin.SharedRules;

interface INode
{
    double Eval(double x);
}

sealed class ConstNode(double value) : INode
{
    public double Eval(double x) => value;
}

sealed class VariableNode : INode
{
    public double Eval(double x) => x;
}

sealed class BinaryOpNode(INode left, INode right, Func<double, double, double> op) : INode
{
    public double Eval(double x) => op(left.Eval(x), right.Eval(x));
}

sealed class FuncNode(string func, INode arg, MathFunctions customMathFunctions) : INode
{
    public const string Exp = "EXP", Round = "ROUND";

    public double Eval(double x)
    {
        // A function that reaches itself without end becomes an error instead of the end of the process.
        RuntimeHelpers.EnsureSufficientExecutionStack();
        var value = arg.Eval(x);
        return func switch
        {
            Exp => RulesMath.Exp(value),
            Round => Math.Round(value, MidpointRounding.AwayFromZero),
            _ => customMathFunctions.functions[func].Evaluate(value, customMathFunctions),
        };
    }
}
