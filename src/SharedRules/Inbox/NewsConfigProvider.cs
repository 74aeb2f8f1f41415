namespace Velmorin.SharedRules;

/// <summary>The announcements of updates. Keep them in rising order of version: claiming one passes all older ones.</summary>
public sealed class NewsConfigProvider : IConfigDataProvider
{
    public OrderedDictionary<string, NewsConfigData> News = [];

    public override string SheetName => "News";

    protected override void FillFromSheetData(IReadOnlyList<SheetRow> data)
    {
        News = [];
        foreach (var row in data)
        {
            var news = new NewsConfigData(
                row.Text("id"), row.Text("title"), row.Text("description"), row.Text("reward_targer_version"), row.Unlock(), row.Rewards());
            if (!News.TryAdd(news.id, news)) throw row.Error("id", $"\"{news.id}\" stands here for the second time");
        }
    }
}

/// <param name="reward_targer_version">Players of this version or a newer one get the rewards.</param>
public sealed record NewsConfigData(
    string id, string title, string description, string reward_targer_version, BinaryQuest UnlockData, List<RewardBase> rewards);
