namespace Velmorin.Engine;

/// <summary>A point that a <see cref="Curve"/> runs through.</summary>
/// <param name="In">Slope with which the curve arrives; infinite for a step.</param>
/// <param name="Out">Slope with which it leaves; infinite for a step.</param>
/// <param name="InWeight">How far the arriving slope reaches back, as a share of the way to the key before.</param>
/// <param name="OutWeight">How far the leaving slope reaches, as a share of the way to the next key.</param>
public readonly record struct CurveKey(float Time, float Value, float In = 0, float Out = 0, float InWeight = Curve.PlainWeight, float OutWeight = Curve.PlainWeight);

/// <summary>A value over time, drawn through keys. Before the first and after the last it keeps their values.</summary>
public sealed class Curve
{
    internal const float PlainWeight = 1 / 3f;

    readonly CurveKey[] keys;

    public Curve(params IEnumerable<CurveKey> keys) => this.keys = [.. keys.OrderBy(key => key.Time)];

    public IReadOnlyList<CurveKey> Keys => keys;

    /// <summary>Time of the last key; 0 without keys.</summary>
    public float Length => keys.Length == 0 ? 0 : keys[^1].Time;

    /// <summary>Straight lines between points.</summary>
    public static Curve Lines(params ReadOnlySpan<(float Time, float Value)> points)
    {
        var keys = new CurveKey[points.Length];
        for (var i = 0; i < keys.Length; i++)
            keys[i] = new CurveKey(points[i].Time, points[i].Value,
                i > 0 ? Slope(points[i - 1], points[i]) : 0, i < keys.Length - 1 ? Slope(points[i], points[i + 1]) : 0);
        return new Curve(keys);
    }

    /// <summary>The value at a time; 0 without keys.</summary>
    public float At(float time)
    {
        if (keys.Length == 0) return 0;
        if (!(time > keys[0].Time)) return keys[0].Value;
        if (time >= keys[^1].Time) return keys[^1].Value;
        var next = 1;
        while (keys[next].Time <= time) next++;
        return Between(keys[next - 1], keys[next], time);
    }

    static float Slope((float Time, float Value) from, (float Time, float Value) to) => (to.Value - from.Value) / (to.Time - from.Time);

    /// <summary>A Bézier curve whose inner points lie on the two slopes, as far out as the weights say.</summary>
    static float Between(CurveKey from, CurveKey to, float time)
    {
        if (float.IsInfinity(from.Out) || float.IsInfinity(to.In)) return from.Value;
        var span = to.Time - from.Time;
        var share = (time - from.Time) / span;
        var along = Solve(from.OutWeight, 1 - to.InWeight, share);
        return (float)Bezier(from.Value, from.Value + from.Out * from.OutWeight * span, to.Value - to.In * to.InWeight * span, to.Value, along);
    }

    /// <summary>Finds how far along the Bézier curve a share of the time is; time always grows along it.</summary>
    static double Solve(float first, float second, float share)
    {
        if (first == PlainWeight && second == 1 - PlainWeight) return share;
        var (low, high) = (0.0, 1.0);
        for (var i = 0; i < 40; i++)
        {
            var middle = (low + high) / 2;
            if (Bezier(0, first, second, 1, middle) < share) low = middle;
            else high = middle;
        }
        return (low + high) / 2;
    }

    static double Bezier(double a, double b, double c, double d, double t)
    {
        var rest = 1 - t;
        return rest * rest * rest * a + 3 * rest * rest * t * b + 3 * rest * t * t * c + t * t * t * d;
    }
}
