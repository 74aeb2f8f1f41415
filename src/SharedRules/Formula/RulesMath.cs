namespace Velmorin.SharedRules;

/// <summary>
/// The few operations on doubles that can differ between machines or runtimes. They stand in one place,
/// because client and server must agree on every digit.
/// </summary>
public static class RulesMath
{
    static readonly bool convertsExactly = Environment.Version.Major >= 11;

    public static double Pow(double value, double exponent) => Math.Pow(value, exponent);

    public static double Exp(double value) => Math.Exp(value);

    /// <summary>To 15 digits, so that 0.1 is 0.1. Since version 11 .NET's own conversion keeps all that the double holds.</summary>
    public static decimal ToDecimal(this double value) => convertsExactly ? Parse(value.ToString("G15", CultureInfo.InvariantCulture)) : (decimal)value;

    /// <summary>To 7 digits.</summary>
    public static decimal ToDecimal(this float value) => convertsExactly ? Parse(value.ToString("G7", CultureInfo.InvariantCulture)) : (decimal)value;

    static decimal Parse(string number) => decimal.Parse(number, NumberStyles.Float, CultureInfo.InvariantCulture);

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
    public static decimal ToPrice(float value) => Math.Round(value.ToDecimal(), 2, MidpointRounding.AwayFromZero);
}
