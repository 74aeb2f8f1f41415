using GameType = Velmorin.SharedRules.GameEventConfigData.GameType;

namespace Velmorin.SharedRules;

/// <summary>The events in which a puzzle is played.</summary>
public sealed class GameEventConfigProvider : IConfigDataProvider
{
    public OrderedDictionary<int, GameEventConfigData> events = [];

    public override string SheetName => "GameEvents";

    /// <summary>The rules go by the first row of a game, whichever event runs.</summary>
    public GameEventConfigData? Find(GameType game) => events.Values.FirstOrDefault(row => row.gameType == game);

    protected override void FillFromSheetData(IReadOnlyList<SheetRow> data)
    {
        events = data.ByNumber(row => new GameEventConfigData
        {
            Id = row.Int("id"),
            activity_name = row.Text("activity_name"),
            activity_group = row.Text("activity_group"),
            gameType = row.Enum<GameType>("game"),
            shop_visual_group = row.Text("shop_visual_group"),
            bundle_group_pages = row.TextList("bundle_group_page"),
            resource_id = row.Text("resource_id"),
            stamina_id = row.Text("stamina_id"),
            rating_type_id = row.Text("rating_type_id"),
            rating_type_high_id = row.Text("rating_type_high_id"),
            spine_name = row.Text("spine_name"),
            icon_name = row.Text("icon_name"),
            bg_name = row.Text("bg_name"),
            bg_push = row.OptionalText("bg_push"),
        });
    }
}

public sealed class GameEventConfigData
{
    public enum GameType
    {
        tilemerge = 0,
        match3 = 1,
        blockslide = 2,
    }

    public int Id { get; init; }
    public string activity_name { get; init; } = "";
    public string activity_group { get; init; } = "";
    public GameType gameType { get; init; }
    public string shop_visual_group { get; init; } = "";

    /// <summary>The pages of the events' bank that sell its bundles.</summary>
    public List<string> bundle_group_pages { get; init; } = [];

    /// <summary>What playing earns.</summary>
    public string resource_id { get; init; } = "";

    /// <summary>What playing costs.</summary>
    public string stamina_id { get; init; } = "";

    /// <summary>The leaderboard that adds up gains.</summary>
    public string rating_type_id { get; init; } = "";

    /// <summary>The leaderboard of best scores.</summary>
    public string rating_type_high_id { get; init; } = "";
    public string spine_name { get; init; } = "";
    public string icon_name { get; init; } = "";
    public string bg_name { get; init; } = "";
    public string bg_push { get; init; } = "";
}
