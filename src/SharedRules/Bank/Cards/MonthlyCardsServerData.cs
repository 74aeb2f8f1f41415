namespace Velmorin.SharedRules;

public sealed class MonthlyCardsServerData
{
    /// <summary>One card of each type at most.</summary>
    public List<MonthlyCardServerData> MonthlyCards = [];

    public MonthlyCardServerData? Find(string type) => MonthlyCards.Find(card => card.Type == type);
}

public sealed class MonthlyCardServerData
{
    /// <summary>"Monthly" or "Annual".</summary>
    public string Type = "";
    public string StartedDateTime = "";
    public string EndDateTime = "";
    public string LastClaimedDateTime = "";

    public bool IsRunning(DateTime utcNow) => EndDateTime.ToDateTimeISOFormat() > utcNow;
}
