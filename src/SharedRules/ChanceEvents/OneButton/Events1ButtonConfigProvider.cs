namespace Velmorin.SharedRules;

/// <summary>The events in which one button spends supplies for a draw.</summary>
public sealed class Events1ButtonConfigProvider : IConfigDataProvider
{
    public OrderedDictionary<int, Events1ButtonConfigData> events = [];

    public override string SheetName => "Events1Button";

    protected override void FillFromSheetData(IReadOnlyList<SheetRow> data)
    {
        events = data.ByNumber(row => new Events1ButtonConfigData
        {
            Id = row.Int("id"),
            activity_name = row.Text("activity_name"),
            activity_group = row.Text("activity_group"),
            supplies_visual_group = row.Text("supplies_visual_group"),
            shop_visual_group = row.Text("shop_visual_group"),
            resource_id = row.Text("resource_id"),
            supplies_ids = row.TextList("supplies_ids"),
            gacha_id = row.Text("gacha_id"),
            spine_name = row.Text("spine_name"),
            icon_name = row.Text("icon_name"),
            bg_name = row.Text("bg_name"),
            bg_name_game = row.OptionalText("bg_name_game"),
            bg_push = row.OptionalText("bg_push"),
        });
    }
}

public sealed class Events1ButtonConfigData
{
    public int Id { get; init; }

    /// <summary>The activity that runs the event.</summary>
    public string activity_name { get; init; } = "";
    public string activity_group { get; init; } = "";

    /// <summary>The shop that sells the supplies.</summary>
    public string supplies_visual_group { get; init; } = "";

    /// <summary>The event's own shop.</summary>
    public string shop_visual_group { get; init; } = "";
    public string resource_id { get; init; } = "";

    /// <summary>What the button spends.</summary>
    public List<string> supplies_ids { get; init; } = [];
    public string gacha_id { get; init; } = "";
    public string spine_name { get; init; } = "";
    public string icon_name { get; init; } = "";
    public string bg_name { get; init; } = "";

    /// <summary>Background of the play window; empty for the lobby's.</summary>
    public string bg_name_game { get; init; } = "";
    public string bg_push { get; init; } = "";
}
