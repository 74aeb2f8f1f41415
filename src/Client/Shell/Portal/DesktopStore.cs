using Velmorin.PortalSdk.Purchase;

namespace Velmorin.Client.Shell;

// The seam for a build that is sold in a desktop store. This build has no store: nothing is bought there, and there is no ticket.

public static class SteamManager
{
    public static bool Initialized => false;
}

public static class SteamAuthTicketProvider
{
    public static Task<string?> GetWebApiTicketHexAsync() => Task.FromResult<string?>(null);
}

public sealed class SteamPurchaseService
{
    public void Initialize() => LogUtil.Log(this, "Steam is not initialized. Steam purchases disabled.");

    public Task<PaymentResult> StartPurchase()
    {
        LogUtil.LogError(this, new InvalidOperationException("Steam is not initialized"));
        return Task.FromResult(new PaymentResult(success: false, payment_id: "", transaction_id: "", raw: "", error: "#steam_purchase_error"));
    }
}
