namespace Velmorin.Client.Ui;

/// <summary>How amounts are written.</summary>
public static class Amounts
{
    /// <summary>"999", "1.23M".</summary>
    public static string Short(this ulong amount) => GoldCalculator.GetResourceValueForUI(amount);

    /// <summary>"385/460", "38.4K/3M". Below a million, where so little is missing that it would read "1.81K/1.81K", it has all its digits.</summary>
    public static string OutOf(this ulong amount, ulong whole) => amount < whole && whole < 1_000_000 && amount.Short() == whole.Short()
        ? $"{amount.Digits()}/{whole.Digits()}"
        : $"{amount.Short()}/{whole.Short()}";

    /// <summary>All its digits, the same in every language.</summary>
    public static string Digits<T>(this T number) where T : IBinaryInteger<T> => number.ToString(null, CultureInfo.InvariantCulture);

    /// <summary>0.125 is "12.5%".</summary>
    public static string Percent(this float share) => string.Create(CultureInfo.InvariantCulture, $"{share * 100:0.##}%");
}
