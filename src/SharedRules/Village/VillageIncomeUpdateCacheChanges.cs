namespace Velmorin.SharedRules;

/// <summary>What changed when the income was worked out again.</summary>
public sealed record VillageIncomeUpdateCacheChanges
{
    public bool ProfileDataHasChanged { get; init; }
    public ulong NewMaxIncome { get; init; }
    public ulong NewMaxIncomeBuildings { get; init; }
    public ulong NewMaxIncomeAmbassadors { get; init; }

    /// <summary>How much the record rose; 0 when it did not.</summary>
    public int MaxIncomeChange { get; init; }
    public int MaxIncomeBuildingsChange { get; init; }
    public int MaxIncomeAmbassadorsChange { get; init; }
}
