namespace Velmorin.SharedRules;

public sealed class MonthlyCardBuyLotCommand : CommandDataBase
{
    /// <summary>"Monthly" or "Annual".</summary>
    public string Type = "";
}

public sealed class MonthlyCardClaimLotCommand : CommandDataBase
{
    public string Type = "";
}
