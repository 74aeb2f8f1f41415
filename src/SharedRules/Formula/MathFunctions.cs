using Microsoft.Extensions.Logging;

namespace Velmorin.SharedRules;

/// <summary>The functions that formulas may call by name.</summary>
public sealed class MathFunctions : IConfigDataProvider
{
    const string NewerColumn = "function_v1_0_44";

    public Dictionary<string, MathFunctionConfigData> functions = [];

    public override string SheetName => "MathFunctions";

    /// <summary>The value of the function of this name.</summary>
    public double Evaluate(string name, double x) => functions[name].Evaluate(x, this);

    protected override void FillFromSheetData(IReadOnlyList<SheetRow> data)
    {
        functions = [];
        foreach (var row in data)
        {
            var name = row.Text("name");
            var isNewer = row.Has(NewerColumn);
            try
            {
                row.Read(isNewer ? NewerColumn : "function", text =>
                {
                    functions.Add(name, new MathFunctionConfigData(name, text, isNewer));
                    return name;
                });
            }
            catch (Exception fault)
            {
                LogUtil.LogLine(LogLevel.Error, $"[MathFunctions] can not parse function {name} {fault.Message}");
                throw;
            }
        }
    }

    public override void ResetCache()
    {
        foreach (var function in functions.Values) function.ResetCache();
    }
}
