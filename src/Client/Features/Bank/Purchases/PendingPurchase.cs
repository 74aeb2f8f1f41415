using System.Text.Json;

namespace Velmorin.Client.Features;

/// <summary>What the device remembers of the last purchase that was begun. It never proves a payment: only the server's list does.</summary>
public sealed class PendingPurchase(PlayerPrefsWrapper prefs)
{
    public const string CommandDataToApplyRewardPrefsKey = "CommandDataToApplyRewardPrefsKey", PaymentIdPrefsKey = "PaymentIdPrefsKey";

    static readonly Type[] rewardCommands =
    [
        typeof(PurchaseThreeDaysBundleCommand), typeof(ActivitiesShopsApplyCommand), typeof(BundlesApplyCommand),
        typeof(BundlesBuyGroupWithOneButtonCommand), typeof(BuyPremiumBattlePassCommand), typeof(MonthlyCardBuyLotCommand),
    ];

    /// <param name="TransactionId">It begins with the price.</param>
    sealed record StoredCommandData(string Type, string Data, string TransactionId);

    public bool HasCommand => prefs.HasKey(CommandDataToApplyRewardPrefsKey);

    public bool HasPayment => prefs.HasKey(PaymentIdPrefsKey);

    public string PaymentId => prefs.GetString(PaymentIdPrefsKey);

    public void Begin(CommandDataBase command, string transactionId)
    {
        prefs.DeleteKey(PaymentIdPrefsKey);
        var stored = new StoredCommandData(command.GetType().Name, RulesJson.Write(command), transactionId);
        prefs.SetString(CommandDataToApplyRewardPrefsKey, RulesJson.Write(stored));
    }

    public void MarkPaid(string paymentId) => prefs.SetString(PaymentIdPrefsKey, paymentId);

    public void Forget()
    {
        if (!HasCommand && !HasPayment) return;
        prefs.DeleteKey(CommandDataToApplyRewardPrefsKey);
        prefs.DeleteKey(PaymentIdPrefsKey);
        prefs.Save();
    }

    /// <summary>Null when the payment is another purchase's, or what was stored can't be read.</summary>
    public CommandDataBase? CommandFor(PurchaseNotCompletedItemDTO payment)
    {
        try
        {
            var stored = HasCommand ? RulesJson.Read<StoredCommandData>(prefs.GetString(CommandDataToApplyRewardPrefsKey)) : null;
            if (stored?.TransactionId != payment.TransactionId) return null;
            if (Array.Find(rewardCommands, known => known.Name == stored.Type) is { } type) return (CommandDataBase?)RulesJson.Read(stored.Data, type);
            LogUtil.LogErrorLine("Unknown command data type: " + stored.Type);
        }
        catch (JsonException error)
        {
            LogUtil.LogError(this, error);
        }
        return null;
    }
}
