namespace Velmorin.SharedRules;

/// <summary>
/// The arithmetic of money. An offer has a price in dollars; the portal charges coins for it; the payment is credited as
/// whole units of the resource "real", which the offer's own command then spends.
/// </summary>
public static class PurchaseUtils
{
    public const string QuilloraName = "quillora", SteamName = "steam";
    public const int QuilloraCoinsPerDollar = 100, AllowedCoinsDiff = 5;

    const char Separator = '_';

    /// <summary>"4.99_quillora_bundle202_" and a random id.</summary>
    public static string CreateTransactionId(decimal dollars, string lotName, string provider) =>
        string.Create(CultureInfo.InvariantCulture, $"{dollars}_{provider}_{lotName}_{Guid.NewGuid():N}");

    public static decimal GetDollarsPriceFromTransactionId(string transactionId) =>
        TryGetDollarsPrice(transactionId, out var dollars) ? dollars : throw new FormatException("No price in the transaction id " + transactionId);

    public static bool TryGetDollarsPrice(string transactionId, out decimal dollars) =>
        decimal.TryParse(transactionId.Split(Separator)[0], NumberStyles.AllowDecimalPoint, CultureInfo.InvariantCulture, out dollars);

    /// <summary>The name may hold the separator itself.</summary>
    public static string GetLotNameFromTransactionId(string transactionId) =>
        transactionId.Split(Separator) is [_, _, .. var name, _] ? string.Join(Separator, name) : "";

    /// <summary>The coins that the portal charges: whole dollars cost one coin less.</summary>
    public static decimal GetQuilloraPrice(decimal dollars)
    {
        var coins = GetCoinsFromDollarsPrice(dollars);
        return coins % QuilloraCoinsPerDollar == 0 ? coins - 1 : coins;
    }

    public static decimal GetCoinsFromDollarsPrice(decimal dollars) => dollars * QuilloraCoinsPerDollar;

    /// <summary>Whether the coins that were really charged are this price.</summary>
    public static bool IsDollarsPriceValid(decimal dollars, int trustedCoinAmount) =>
        Math.Abs(dollars - (decimal)trustedCoinAmount / QuilloraCoinsPerDollar) <= (decimal)AllowedCoinsDiff / QuilloraCoinsPerDollar;

    /// <summary>The "real" that a payment brings: 5 for 4.99, and never nothing.</summary>
    public static ulong GetCredit(decimal dollars) => dollars > 0 ? Math.Max(RulesMath.RoundToUInt64(dollars), 1) : 0;

    /// <summary>What an offer takes from a balance: 4 for 4.99. What costs money costs at least 1 a unit, or it would need no payment.</summary>
    public static ulong GetCost(string priceId, decimal price, ulong count = 1) =>
        RulesMath.RoundToUInt64(Math.Truncate(count * (priceId == ResourcesUtils.Real && price > 0 ? Math.Max(price, 1) : price)));

    /// <summary>
    /// From when a purchase counts its days. A paid command may come late and must not be refused for that;
    /// dated back, it would pay for days that never were.
    /// </summary>
    public static DateTime GetPurchaseTime(VelmorinGameProfile profile, CommandDataBase cmd)
    {
        var (sent, last) = (cmd.ClientUtcDateTime.ToDateTimeISOFormat(), profile.Profile.LastCommandTime.ToDateTimeISOFormat());
        return sent > last ? sent : last;
    }
}
