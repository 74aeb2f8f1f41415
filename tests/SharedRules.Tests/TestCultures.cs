namespace Velmorin.SharedRules.Tests;

/// <summary>
/// The build refuses the current culture in the rules, but does not see it in <c>$"{number}"</c> or <c>"" + date</c>.
/// So the tests read the sheets and play the client's side under a culture in which all that comes out differently.
/// </summary>
static class TestCultures
{
    /// <summary>Writes −0,5 and 04.03.2026 12.00.00, and has two letters i.</summary>
    public static readonly CultureInfo Hostile = new("tr-TR")
    {
        NumberFormat = { NegativeSign = "−" },
        DateTimeFormat = { TimeSeparator = "." },
    };

    /// <summary>For reasons of a refusal, which are not stored and may differ.</summary>
    public static string WithPlainMinus(string text) => text.Replace(Hostile.NumberFormat.NegativeSign, "-", StringComparison.Ordinal);

    public static T Under<T>(CultureInfo culture, Func<T> work)
    {
        (var usual, CultureInfo.CurrentCulture) = (CultureInfo.CurrentCulture, culture);
        try
        {
            return work();
        }
        finally
        {
            CultureInfo.CurrentCulture = usual;
        }
    }
}
