namespace Velmorin.SharedRules;

/// <summary>The spots of each figure that the camera can be pointed at.</summary>
public sealed class DialogueInterestPointDataProvider : IConfigDataProvider
{
    /// <summary>By the visual's address, then by the point's name.</summary>
    public readonly Dictionary<string, Dictionary<string, InterestPoint>> InterestPoints = [];

    public override string SheetName => "DialogueInterestPoint";

    public bool GetInterestPoint(string visualName, string interestPoint, [NotNullWhen(true)] out InterestPoint? data)
    {
        data = InterestPoints.GetValueOrDefault(visualName)?.GetValueOrDefault(interestPoint);
        return data is not null;
    }

    protected override void FillFromSheetData(IReadOnlyList<SheetRow> data)
    {
        InterestPoints.Clear();
        foreach (var row in data)
        {
            if (!row.Has("visual_name") || !row.Has("interest_point"))
            {
                LogUtil.LogWarning(this, "The row has no field visual_name, skipped");
                continue;
            }

            var (visual, name) = (row.Text("visual_name"), row.Text("interest_point"));
            InterestPoints.TryAdd(visual, []);
            if (row.FloatOrNull("x") is { } x && row.FloatOrNull("y") is { } y) InterestPoints[visual].TryAdd(name, new(name, x, y));
        }
    }
}

/// <summary>Counts from the figure's lower middle, upwards, in its own units.</summary>
public sealed record InterestPoint(string Name = "", float X = 0, float Y = 0);
