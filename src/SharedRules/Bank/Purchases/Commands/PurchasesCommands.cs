namespace Velmorin.SharedRules;

public sealed class PurchaseThreeDaysBundleCommand : CommandDataBase;

public sealed class ClaimThreeDaysBundleCommand : CommandDataBase;

public sealed class AddSpecialTriggerCommand : CommandDataBase
{
    public string SpecialTrigger = "";
}

public sealed class ClearSpecialTriggersCommand : CommandDataBase;

/// <summary>Credits a payment that the portal has completed.</summary>
public sealed class PurchaseRealCommand : CommandDataBase
{
    public string PaymentId = "";
}

public sealed class PurchaseRealCommand_TEST : CommandDataBase
{
    public string PaymentId = "";

    /// <summary>Whole dollars.</summary>
    public ulong LastPurchaseDollarsPrice;
}
