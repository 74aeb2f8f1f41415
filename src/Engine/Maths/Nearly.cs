namespace Velmorin.Engine;

/// <summary>Comparisons that forgive rounding.</summary>
public static class Nearly
{
    /// <summary>True within a millionth of the larger value, and for whatever lies next to 0.</summary>
    public static bool Equal(float a, float b) =>
        a == b || Math.Abs(a - b) < Math.Max(1e-6f * Math.Max(Math.Abs(a), Math.Abs(b)), 8 * float.Epsilon);
}
