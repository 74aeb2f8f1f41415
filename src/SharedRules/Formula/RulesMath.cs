namespace Velmorin.SharedRules;

/// <summary>
/// The few operations on doubles that can differ between machines or runtimes. They stand in one place,
/// because client and server must agree on every digit.
/// </summary>
public static class RulesMath
{
    public static double Pow(double value, double exponent) => Math.Pow(value, exponent);

    public static double Exp(double value) => Math.Exp(value);

    /// <summary>Drops the fraction. Below zero and what is no number are 0; what is too large is the maximum.</summary>
    public static ulong ToUInt64(double value) => value switch
    {
        >= 18446744073709551616.0 => ulong.MaxValue,
        > 0 => (ulong)value,
        _ => 0,
    };

    /// <summary>To the nearest whole number, halves to the even one. Prices and powers are rounded like this.</summary>
    public static ulong RoundToUInt64(double value) => ToUInt64(Math.Round(value));

    public static ulong RoundToUInt64(decimal value) =>
        (ulong)Math.Clamp(Math.Round(value), ulong.MinValue, ulong.MaxValue);

    /// <summary>A price as its sheet means it: to the cent.</summary>
    public static decimal ToPrice(float value) => Math.Round((decimal)value, 2, MidpointRounding.AwayFromZero);
}
