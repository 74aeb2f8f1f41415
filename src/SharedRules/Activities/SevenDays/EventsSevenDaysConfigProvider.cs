namespace Velmorin.SharedRules;

/// <summary>The events that lead a newcomer through the first days. Their quests and offers stand in the sheets of those.</summary>
public sealed class EventsSevenDaysConfigProvider : IConfigDataProvider
{
    /// <summary>By their id, in the order of the sheet.</summary>
    public OrderedDictionary<int, EventsSevenDaysConfigData> events = [];

    public override string SheetName => "SevenDaysEvent";

    protected override void FillFromSheetData(IReadOnlyList<SheetRow> data)
    {
        events = data.ByNumber(row => new EventsSevenDaysConfigData(row));
    }
}

public sealed class EventsSevenDaysConfigData(SheetRow row)
{
    /// <summary>Also the id of its row among the client's activities, and the number in the keys of its texts.</summary>
    public readonly int Id = row.Int("id");
    public readonly string activity_name = row.Text("activity_name");
    public readonly string visual_group = row.Text("visual_group");
    public readonly List<int> big_quest_ids = row.IntList("big_quest_ids");
    public readonly int count_days = row.Int("count_days");
    public readonly string icon_name = row.Text("icon_name");

    /// <summary>Shown when no big reward is a person.</summary>
    public readonly string bg_name = row.Text("bg_name");
}
