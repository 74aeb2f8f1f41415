/*
 * Describes each leaderboard: the activities it covers, the progress that raises it and the
 * rewards of its places. FillFromSheetData makes one RatingRewardsConfigData of each row. A claim
 * then uses BelongsTo to match the leaderboard to a run's row, and GetRewardsForPlace to get from
 * the place to the rewards.
 */
namespace Velmorin.SharedRules;

/// <summary>The leaderboards of the server's events: what counts for each, and what its places earn.</summary>
public sealed class RatingRewardsConfigProvider : IConfigDataProvider
{
    /// <summary>By their id, in the order of the sheet.</summary>
    public OrderedDictionary<int, RatingRewardsConfigData> RatingRewards = [];

    public override string SheetName => "RatingRewards";

    /// <summary>
    /// With ranges 1-1 and 2-10, place 3 earns the second range, and so does place 500. The list is
    /// empty only for a leaderboard without ranges.
    /// </summary>
    public List<RewardBase> GetRewardsForPlace(int ratingId, int place) => RatingRewards[ratingId].Rewards.RangeOf(place)?.rewards ?? [];

    protected override void FillFromSheetData(IReadOnlyList<SheetRow> data)
    {
        RatingRewards = [];
        // Add refuses a second row with the same id, where the indexer would silently replace the
        // first.
        data.ReadEach("id", "[RatingRewardsConfigProvider] Failed to parse id:[{0}] exception:{1}", row => RatingRewards.Add(row.Int("id"), new()
        {
            Id = row.Int("id"),
            activity_name = row.Text("activity_name"),
            activity_group = row.Text("activity_group"),
            rating_type = row.Read("rating_type", RatingProgressTypeConfigData.Parse),
            filter_value_type = row.Enum<RatingFilterValueType>("filter_value_type"),
            server_type = row.Enum<RatingServerType>("server_type"),
            Rewards = row.Json<RatingRewardsConfig>("rewards"),
            icon_rating_name = row.OptionalText("icon_rating_name"),
        }));
    }
}

public sealed class RatingRewardsConfigData
{
    public int Id;

    /// <summary>Empty for every activity of the group.</summary>
    public string activity_name = "";
    /// <summary>
    /// Empty for no restriction by group.
    /// </summary>
    public string activity_group = "";
    public RatingProgressTypeConfigData rating_type;
    public RatingFilterValueType filter_value_type;
    public RatingServerType server_type;
    public RatingRewardsConfig Rewards = new();

    /// <summary>The picture beside the values.</summary>
    public string icon_rating_name = "";

    /// <summary>
    /// Both filters must fit, and an empty one fits anything: group "g" alone covers every activity
    /// of "g", with the name "a" added only "a", and with both empty every activity.
    /// </summary>
    public bool BelongsTo(ServerActivitiesConfigData activity) =>
        (activity_group.Length == 0 || activity_group == activity.group) && (activity_name.Length == 0 || activity_name == activity.activity_name);
}

/// <summary>What raises a rating: "spend_resource:gold", "custom:PvpPoints".</summary>
public readonly record struct RatingProgressTypeConfigData(RatingProgressType rating_type, string rating_id)
{
    /// <summary>
    /// "custom:PvpPoints" becomes custom and "PvpPoints". Parts after a second colon are dropped,
    /// and a text without a colon throws.
    /// </summary>
    public static RatingProgressTypeConfigData Parse(string text) => text.Split(':') is [var type, var id, ..]
        ? new(EnumParser<RatingProgressType>.Convert(type), id)
        : throw new FormatException("a rating type is written as type:id");
}

/// <summary>
/// The sheet writes these names before the colon, so renaming a member breaks the rows that use it.
/// </summary>
public enum RatingProgressType
{
    resource = 0,
    spend_resource = 1,
    custom = 2,
}

/// <summary>How the values that a player reports become one.</summary>
public enum RatingFilterValueType
{
    total = 0,
    high = 1,
    sum_server = 2,
}

/// <summary>
/// Read from the sheet by name, so the members must match the texts in the server_type column.
/// </summary>
public enum RatingServerType
{
    server = 0,
    crossserver = 1,
}
