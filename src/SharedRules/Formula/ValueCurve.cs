using System.Text.Json;
using System.Text.Json.Serialization;

namespace Velmorin.SharedRules;

public enum WrapMode
{
    Default = 0,
    Clamp = 1,
    Once = 1,
    Loop = 2,
    PingPong = 4,
    ClampForever = 8,
}

public enum WeightedMode
{
    None = 0,
    In = 1,
    Out = 2,
    Both = 3,
}

/// <summary>A key as it is stored: a point of the curve, its tangents and weights towards both sides.</summary>
public struct SerializedKeyframe
{
    public double x, y, t1, t2, w1, w2;
    public WeightedMode wm;
}

/// <summary>A key as the curve calculates with it.</summary>
public readonly record struct Keyframe(decimal x, decimal y, double t1, double t2, decimal w1, decimal w2, WeightedMode wm)
{
    public static explicit operator Keyframe(SerializedKeyframe key) =>
        new(key.x.ToDecimal(), key.y.ToDecimal(), key.t1, key.t2, key.w1.ToDecimal(), key.w2.ToDecimal(), key.wm);

    public static explicit operator SerializedKeyframe(Keyframe key) => new()
    {
        x = (double)key.x,
        y = (double)key.y,
        t1 = key.t1,
        t2 = key.t2,
        w1 = (double)key.w1,
        w2 = (double)key.w2,
        wm = key.wm,
    };
}

/// <summary>
/// A curve through keys in rising x, worked out in decimals so that client and server get the same digits.
/// Do not reorder the products: decimal rounding depends on their order.
/// </summary>
public sealed class ValueCurve
{
    const decimal Eps = 0.0000000222m;
    const int MaxEvalIterations = 100;
    const decimal DefaultWeight = 0.3333333333333333333333333333m;

    static readonly JsonSerializerOptions compact = new()
    {
        IncludeFields = true,
        NumberHandling = JsonNumberHandling.AllowNamedFloatingPointLiterals,
    };

    static readonly JsonSerializerOptions inLines = new(compact) { WriteIndented = true };

    [JsonPropertyOrder(-3)] public WrapMode wm1;
    [JsonPropertyOrder(-2)] public WrapMode wm2;
    [JsonPropertyOrder(-1)] public SerializedKeyframe[] keys = [];

    public decimal StartTime => keys.Length > 0 ? keys[0].x.ToDecimal() : 0;

    public decimal EndTime => keys.Length > 0 ? keys[^1].x.ToDecimal() : 0;

    public int length => keys.Length;

    public Keyframe this[int index]
    {
        get => index >= 0 && index < length
            ? (Keyframe)keys[index]
            : throw new IndexOutOfRangeException($"Index {index} is out of range for ValueCurve with length {length}");
        set => keys[index] = (SerializedKeyframe)value;
    }

    public static ValueCurve FromJson(string json) =>
        (string.IsNullOrEmpty(json) ? null : JsonSerializer.Deserialize<ValueCurve>(json, compact)) ?? new ValueCurve();

    public string ToJson(bool indented) => JsonSerializer.Serialize(this, indented ? inLines : compact);

    public override string ToString() => ToJson(false);

    public ulong RoundedEvaluate(decimal t) => (ulong)Math.Round(Evaluate(t));

    public decimal Evaluate(decimal t)
    {
        if (length == 0) return 0;
        if (length == 1) return this[0].y;
        if (t < StartTime) t = AdjustTimeWithMode(t, wm1);
        else if (t >= EndTime) t = AdjustTimeWithMode(t, wm2);
        int lo = 0, hi = length - 1;
        while (hi != lo + 1)
        {
            var mid = lo + (hi - lo) / 2;
            if (keys[mid].x.ToDecimal() > t) hi = mid;
            else lo = mid;
        }
        return Math.Round(EvalCurved(this[lo], this[hi], t), 4);
    }

    decimal AdjustTimeWithMode(decimal t, WrapMode mode) => mode switch
    {
        WrapMode.PingPong => StartTime + PingPong(t - StartTime, EndTime - StartTime),
        WrapMode.Loop => StartTime + Repeat(t - StartTime, EndTime - StartTime),
        _ => Math.Clamp(t, StartTime, EndTime),
    };

    static decimal Repeat(decimal t, decimal length) => Math.Clamp(t - Math.Floor(t / length) * length, 0, length);

    static decimal PingPong(decimal t, decimal length) => length - Math.Abs(Repeat(t, 2 * length) - length);

    static decimal EvalCurved(Keyframe key0, Keyframe key1, decimal t)
    {
        // Stored curves keep the weight towards the earlier key in w2 as well.
        var weight0 = key0.wm is WeightedMode.Out or WeightedMode.Both ? key0.w2 : DefaultWeight;
        var weight1 = key1.wm is WeightedMode.In or WeightedMode.Both ? key1.w2 : DefaultWeight;
        return double.IsInfinity(key0.t2) || double.IsInfinity(key1.t1)
            ? key0.y
            : EvaluateSegment(key0.x, key0.y, key0.t2.ToDecimal(), weight0, key1.x, key1.y, key1.t1.ToDecimal(), weight1, t);
    }

    static decimal EvaluateSegment(decimal time0, decimal value0, decimal tangent0, decimal weight0,
        decimal time1, decimal value1, decimal tangent1, decimal weight1, decimal time)
    {
        var dt = time1 - time0;
        var t = (time - time0) / dt;
        var dv = value1 - value0;
        if (dv == 0) return value0;
        var m0 = tangent0 * dt / dv;
        var m1 = tangent1 * dt / dv;
        var c = 1 - weight1;

        // Find the place u on the segment whose x is t; v is 1 - u.
        var u = t;
        var v = 1 - t;
        if (weight0 != DefaultWeight || weight1 != DefaultWeight)
        {
            u = 0.5m;
            for (var n = 1; ; n++)
            {
                v = 1 - u;
                var f = 3 * v * v * u * weight0 + 3 * v * u * u * c + u * u * u - t;
                if (Math.Abs(f) < 2 * Eps) break;
                var d1 = 3 * v * v * weight0 + 6 * v * u * (c - weight0) + 3 * u * u * (1 - c);
                var d2 = 6 * v * (c - 2 * weight0) + 6 * u * (1 - 2 * c + weight0);
                var d3 = 18 * weight0 - 18 * c + 6;
                u -= (6 * f * d1 * d1 - 3 * f * f * d2) / (6 * d1 * d1 * d1 - 6 * f * d1 * d2 + f * f * d3);
                if (n >= MaxEvalIterations) break;
            }
        }
        return (3 * v * v * u * weight0 * m0 + 3 * v * u * u * (1 - weight1 * m1) + u * u * u) * dv + value0;
    }
}
