using System.Text.Json;
using Microsoft.Extensions.Logging;
using Velmorin.PortalSdk.Net;

namespace Velmorin.PortalSdk.Purchase;

sealed class PaymentPostMessageParser(ILogger log)
{
    public bool TryParse(string? json, out bool success, out string paymentId, out string? gameTransactionId)
    {
        success = false;
        paymentId = "";
        gameTransactionId = "";
        if (string.IsNullOrEmpty(json)) return false;
        try
        {
            var message = PortalJson.Read<PaymentPostMessageDto>(json);
            if (!string.Equals(message.type, "payment_result", StringComparison.OrdinalIgnoreCase)) return false;
            success = message.success;
            paymentId = message.payment_id ?? "";
            gameTransactionId = message.game_transaction_id;
            return paymentId != "";
        }
        catch (JsonException e)
        {
            log.LogError("[PaymentPostMessageParser] Parse failed: {Error}\nJSON: {Json}", e, json);
            return false;
        }
    }
}
