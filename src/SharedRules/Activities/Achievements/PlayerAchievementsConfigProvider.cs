namespace Velmorin.SharedRules;

/// <summary>Marks that a player earns once and keeps. They pay nothing.</summary>
public sealed class PlayerAchievementsConfigProvider : IConfigDataProvider
{
    /// <summary>By their id, in the order of the sheet.</summary>
    public OrderedDictionary<string, PlayerAchievementsConfigData> achievements = [];

    public override string SheetName => "PlayerAchievements";

    protected override string NoRowsError => "PlayerAchievementsConfigProvider data == null || data.Count == 0";

    public override void FillFromSheetData(IReadOnlyList<SheetRow> data, string configHash)
    {
        base.FillFromSheetData(data, configHash);
        achievements = data.ById(row => new PlayerAchievementsConfigData(row.Text("id"), row.OptionalUnlock(), row.OptionalBool("is_cumulative")));
    }
}

public sealed record PlayerAchievementsConfigData(string id, BinaryQuest BinaryUnlock, bool IsCumulative);
