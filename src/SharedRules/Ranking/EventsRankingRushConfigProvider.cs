namespace Velmorin.SharedRules;

/// <summary>How each ranking rush looks, and where the player can climb in it.</summary>
public sealed class EventsRankingRushConfigProvider : IConfigDataProvider
{
    public OrderedDictionary<int, EventsRankingRushConfigData> events = [];

    public override string SheetName => "RankingRushEvents";

    public EventsRankingRushConfigData? Find(string activityName) => events.Values.FirstOrDefault(row => row.activity_name == activityName);

    protected override void FillFromSheetData(IReadOnlyList<SheetRow> data)
    {
        events = data.ByNumber(row => new EventsRankingRushConfigData
        {
            Id = row.Int("id"),
            activity_name = row.Text("activity_name"),
            activity_group = row.OptionalText("activity_group"),
            small_icon_name = row.Text("small_icon_name"),
            big_bg_name = row.Text("big_bg_name"),
            bg_name = row.Text("bg_name"),
            small_icon_rating_type_name = row.OptionalText("small_icon_rating_type_name"),
            improvement_id_quest = [.. row.Text("improvement_id_quest").Split(',').Select(type => new QuestProgressConfigData(type.Trim(), "", ""))],
        });
    }
}

public sealed class EventsRankingRushConfigData
{
    public int Id { get; init; }
    public string activity_name { get; init; } = "";
    public string activity_group { get; init; } = "";

    /// <summary>Behind its row in the list.</summary>
    public string small_icon_name { get; init; } = "";

    /// <summary>Behind its own window.</summary>
    public string big_bg_name { get; init; } = "";

    /// <summary>Behind the list; only the first row's counts.</summary>
    public string bg_name { get; init; } = "";

    /// <summary>Of what is counted.</summary>
    public string small_icon_rating_type_name { get; init; } = "";

    /// <summary>An empty cell gives one without a type.</summary>
    public List<QuestProgressConfigData> improvement_id_quest { get; init; } = [];
}
