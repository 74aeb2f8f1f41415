namespace Velmorin.SharedRules;

/// <summary>The announcements of updates. Keep them in rising order of version: claiming one passes all older ones.</summary>
public sealed class NewsConfigProvider : IConfigDataProvider
{
    public OrderedDictionary<string, NewsConfigData> News = [];

    public override string SheetName => "News";

    protected override void FillFromSheetData(IReadOnlyList<SheetRow> data) => News = data.ById(row => new NewsConfigData(
        row.Text("id"), row.Text("title"), row.Text("description"), row.Text("reward_targer_version"), row.Unlock(), row.Rewards()));
}

/// <param name="reward_targer_version">Players of this version or a newer one get the rewards.</param>
public sealed record NewsConfigData(
    string id, string title, string description, string reward_targer_version, BinaryQuest UnlockData, List<RewardBase> rewards);
