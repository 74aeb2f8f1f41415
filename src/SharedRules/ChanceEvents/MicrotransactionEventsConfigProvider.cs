namespace Velmorin.SharedRules;

/// <summary>The events in which the player spends an event resource on random draws.</summary>
public sealed class MicrotransactionEventsConfigProvider : IConfigDataProvider
{
    public OrderedDictionary<int, MicrotransactionEventConfigData> transEvents = [];

    /// <summary>By the text of the type as the sheet has it.</summary>
    public Dictionary<string, List<MicrotransactionEventConfigData>> byType = [];

    public override string SheetName => "MicrotransactionEvents";

    protected override void FillFromSheetData(IReadOnlyList<SheetRow> data)
    {
        foreach (var _ in data.Where(row => !row.Has("type"))) LogUtil.LogError(this, "no type set for event");
        data = [.. data.Where(row => row.Has("type"))];
        transEvents = data.ByNumber(row => new MicrotransactionEventConfigData
        {
            Id = row.Int("id"),
            activity_name = row.Text("activity_name"),
            activity_group = row.Text("activity_group"),
            type = row.Enum<MicrotransactionEventConfigData.MicrotransactionEventType>("type"),
            shop_visual_group = row.Text("shop_visual_group"),
            bundle_group_pages = row.TextList("bundle_group_page"),
            big_reward = row.Read("big_reward", RewardSetRow.Reward),
            secondary_rewards = row.RewardsLine("secondary_rewards"),
            icon_name = row.Text("icon_name"),
            spine_name = row.Text("spine_name"),
            spine_view = row.OptionalText("spine_view"),
            bg_name = row.Text("bg_name"),
            video_bg_name = row.Text("video_bg_name"),
            bundle_spine_name = row.Text("bundle_spine_name"),
            main_resource = row.Text("main_resource"),
            big_quest_ids = row.IntList("big_quest_ids"),
            count_days = row.Text("count_days"),
            event_data = row.Text("event_data"),
        });
        byType = data.GroupBy(row => row.Text("type")).ToDictionary(type => type.Key,
            type => type.Select(row => transEvents[row.Int("id")]).ToList());
    }

    public List<MicrotransactionEventConfigData>? GetByGroup(string group) => byType.GetValueOrDefault(group);

    /// <summary>The first event that this activity runs.</summary>
    /// <param name="type">Only among the events of this type, of which there must be some.</param>
    public MicrotransactionEventConfigData? FindEvent(ServerActivitiesConfigData activity, string? type = null) =>
        (type is null ? transEvents.Values.AsEnumerable() : GetByGroup(type) ?? throw new KeyNotFoundException($"No event is of the type {type}."))
        .FirstOrDefault(row => row.activity_name == activity.activity_name && row.activity_group == activity.group);
}

public sealed class MicrotransactionEventConfigData
{
    public enum MicrotransactionEventType
    {
        barrel = 0,
        slots = 1,
        pachinko = 2,
        recruit = 3,
    }

    public int Id { get; init; }

    /// <summary>The server activity that runs the event.</summary>
    public string activity_name { get; init; } = "";
    public string activity_group { get; init; } = "";
    public MicrotransactionEventType type { get; init; }
    public string shop_visual_group { get; init; } = "";

    /// <summary>The pages of the bank that sell the event's bundles.</summary>
    public List<string> bundle_group_pages { get; init; } = [];
    public RewardBase big_reward { get; init; } = new();
    public List<RewardBase> secondary_rewards { get; init; } = [];
    public string icon_name { get; init; } = "";
    public string spine_name { get; init; } = "";
    public string spine_view { get; init; } = "";
    public string bg_name { get; init; } = "";
    public string video_bg_name { get; init; } = "";
    public string bundle_spine_name { get; init; } = "";

    /// <summary>The resource that the event is played with.</summary>
    public string main_resource { get; init; } = "";
    public List<int> big_quest_ids { get; init; } = [];

    /// <summary>How many pages of daily quests there are.</summary>
    public string count_days { get; init; } = "";

    /// <summary>The ids of its reward sets.</summary>
    public string event_data { get; init; } = "";
}
