namespace Velmorin.SharedRules;

/// <summary>Where the client talks to the server about payments.</summary>
public static class PurchasesPaths
{
    public const string Start = "Purchases/purchase_start";
    public const string NotCompleted = "Purchases/v2/not_completed";
}
