/*
 * Turns a payment into "real" on the profile, by one path for the client and another for the
 * server. The client credits the last price its purchase store holds and stops there. The server
 * looks the payment up by its id, lets FindPaymentFault compare the charged coins with the price
 * inside the transaction id and with the configured price, marks the payment as applied, then
 * credits and reports it. Both paths, and the test command, end in AddRealPurchase, so the credit
 * is worked out alike everywhere.
 */
using static System.FormattableString;

namespace Velmorin.SharedRules;

/// <summary>Crediting. The client trusts its own payment; the server credits only what it finds paid, at the offer's price.</summary>
public sealed partial class PurchasesCommandProcessor
{
    /// <summary>
    /// The first lookup counts too, so there are at most two waits, about six seconds if each lasts
    /// the whole of betweenLookups.
    /// </summary>
    const int Lookups = 3;

    static readonly TimeSpan betweenLookups = TimeSpan.FromSeconds(3);

    /// <summary>Why a payment can't be credited; null when it can.</summary>
    public static string? FindPaymentFault(VelmorinGameProfile profile, IPurchasesRepositoryData payment, RulesHost rules)
    {
        // Has to come first, because the parsing below splits the id and would fail on null.
        if (string.IsNullOrEmpty(payment.TransactionId)) return $"purchase.TransactionId.IsNullOrEmpty() for {payment.PaymentId}";
        var charged = $"trustedCoinAmount:{payment.CoinAmount}, provider:{payment.Provider}";
        // The tolerance is 5 coins, so 4.99 accepts 494 to 504, and an offer of 5 dollars passes
        // with the 499 coins that GetQuilloraPrice gives for it. If the parsing fails, the message
        // shows a price of 0.
        if (!PurchaseUtils.TryGetDollarsPrice(payment.TransactionId, out var price) || !PurchaseUtils.IsDollarsPriceValid(price, payment.CoinAmount))
        {
            return Invariant($"[{nameof(PurchasesCommandProcessor)}] Purchase amount mismatch for {payment.PaymentId}: parsedDollarsPrice:{price}, {charged}");
        }
        var lotName = PurchaseUtils.GetLotNameFromTransactionId(payment.TransactionId);
        // Null alone doesn't refuse the payment: the price from the id must then round to more
        // than zero. Math.Round takes midpoints to the even number, so 0.50 becomes 0 and is
        // refused, while 0.51 becomes 1 and fits.
        var configPrice = TryResolveLotConfigDollarsPrice(profile, lotName, rules);
        // A few cents count as a whole "real" only where an offer really costs so little.
        var fits = configPrice is { } known ? PurchaseUtils.IsDollarsPriceValid(known, payment.CoinAmount) : Math.Round(price) > 0;
        return fits ? null : $"[{nameof(PurchasesCommandProcessor)}] Purchase config-price mismatch for {payment.PaymentId}: " +
            Invariant($"lot:[{lotName}], configDollarsPrice:{configPrice}, parsedDollarsPrice:{price}, {charged}");
    }

    /// <summary>The price in dollars that the sheets give an offer; null when they don't sell it for money.</summary>
    public static decimal? TryResolveLotConfigDollarsPrice(VelmorinGameProfile profile, string lotName, RulesHost rules)
    {
        // An id of fewer than four pieces, such as 4.99_quillora_x, gives an empty name.
        if (lotName.Length == 0) return null;
        var (type, id) = PurchaseSku.ParseLotName(lotName);
        switch (type)
        {
            case PurchaseSkuType.Bundle:
                return PurchaseSku.FindBundle(profile, id, rules) is { IsRealMoney: true } bundle ? bundle.DecimalPrice : null;
            case PurchaseSkuType.Bundles1Click:
                // The id lists several bundles; the first one is enough to find the group, whose
                // price for all is then used.
                if (PurchaseSku.FindBundle(profile, id.Split(PurchaseSku.Bundles1ClickIdsSeparator)[0], rules) is not { } first) return null;
                return rules.Config<BundleGroupsConfigsProvider>(profile).BundleGroups.Values
                    .FirstOrDefault(group => group.group.Contains(first.group) && group.price_all_id == ResourcesUtils.Real)?.DecimalAllPrice;
            case PurchaseSkuType.Shop:
                var offer = rules.Config<ActivitiesShopsConfigProvider>(profile).activitiesShops.GetValueOrDefault(id);
                return offer is { IsRealMoney: true } ? offer.DecimalPrice : null;
            case PurchaseSkuType.BattlePass:
                var pass = rules.Config<BattlePassConfigProvider>(profile).battlePasses.GetValueOrDefault(id);
                return pass is { price_id: ResourcesUtils.Real } ? pass.DecimalPrice : null;
            case PurchaseSkuType.MonthlyCard:
                return MonthlyCardTerms.Of(id, rules.Config<Constants>(profile))?.Price;
            default:
                // Logged but not thrown, so FindPaymentFault still goes on to its check of the
                // rounded price.
                LogUtil.LogError(nameof(PurchasesCommandProcessor), $"Unknown skuType:[{type}] for lotName:[{lotName}]");
                return null;
        }
    }

    async Task PurchaseReal(VelmorinGameProfile profile, PurchaseRealCommand cmd)
    {
        var payments = Rules.Stores.Purchases;
        if (Rules.IsClient)
        {
            AddRealPurchase(profile, payments.LastPurchaseDollarsPrice, cmd);
            return;
        }
        var payment = await payments.FindPurchaseAsyncOrDefault(cmd.PaymentId);
        // Counting starts at 1 for the lookup above. A pending Steam payment is looked up again
        // just like a missing one.
        for (var made = 1; made < Lookups && payment is null or { SteamPending: true }; made++)
        {
            await payments.WaitForPayments(betweenLookups);
            payment = await payments.FindPurchaseAsyncOrDefault(cmd.PaymentId);
        }
        if (payment is null or { SteamPending: true })
        {
            Refuse((payment is null ? "Purchase not found for " : "Steam purchase still pending (not finalized) for ") + cmd.PaymentId);
            return;
        }
        // A payment that is found but doesn't fit throws instead of being refused. Getting past
        // this also proves that the price parses, so the next line can't fail on it.
        if (FindPaymentFault(profile, payment, Rules) is { } fault) throw new InvalidOperationException(fault);
        var price = PurchaseUtils.GetDollarsPriceFromTransactionId(payment.TransactionId);
        // Marked first: should that fail, nothing is credited.
        await payments.ApplyPurchase(cmd.PaymentId);
        AddRealPurchase(profile, price, cmd);
        Report(profile, payment, price);
    }

    void PurchaseRealTest(VelmorinGameProfile profile, PurchaseRealCommand_TEST cmd)
    {
        // For other profiles the command does nothing and isn't refused either.
        if (profile.Profile.IsQA) AddRealPurchase(profile, cmd.LastPurchaseDollarsPrice, cmd);
    }

    void AddRealPurchase(VelmorinGameProfile profile, decimal price, CommandDataBase cmd)
    {
        // The history keeps the exact price while the balance gets whole units: 4.99 is stored, 5
        // is credited.
        profile.Purchases.Purchases.Add(new PurchaseServerData { PurchaseDateTime = cmd.ClientUtcDateTime, PurchasePrice = price });
        profile.AddResource(ResourcesUtils.Real, PurchaseUtils.GetCredit(price), Rules, cmd);
    }

    void Report(VelmorinGameProfile profile, IPurchasesRepositoryData payment, decimal price)
    {
        var (analytics, player) = (Rules.AnalyticsService, profile.Profile);
        var send = analytics.SendPurchaseEvent;
        // Both methods need the same signature, since send takes its type from the first.
        if (payment.Provider == PurchaseUtils.SteamName) send = analytics.SendPurchaseEventClickhouseOnly;
        // The coins are worked out again from the price, not read from the payment: 5 dollars and
        // 4.99 both give 499.
        send(profile._id.ToString(), player.QuilloraRawUserId ?? "", player.AuthId ?? "", player.LastPlatform ?? "", payment.PaymentId,
            payment.TransactionId, (int)PurchaseUtils.GetQuilloraPrice(price), "USD", price, profile.ServerName, player.Version,
            payment.IsQAPurchase, PurchaseSkuAnalytics.Build(profile, Rules, payment.TransactionId, price));
    }
}
