namespace Velmorin.SharedRules;

/// <summary>The leaderboards of the server's events: what counts for each.</summary>
public sealed class RatingRewardsConfigProvider : IConfigDataProvider
{
    /// <summary>By their id, in the order of the sheet.</summary>
    public OrderedDictionary<int, RatingRewardsConfigData> RatingRewards = [];

    public override string SheetName => "RatingRewards";

    protected override void FillFromSheetData(IReadOnlyList<SheetRow> data)
    {
        RatingRewards = data.ByNumber(row => new RatingRewardsConfigData
        {
            Id = row.Int("id"),
            activity_name = row.Text("activity_name"),
            activity_group = row.Text("activity_group"),
            rating_type = row.Read("rating_type", RatingProgressTypeConfigData.Parse),
            server_type = row.Enum<RatingServerType>("server_type"),
        });
    }
}

public sealed class RatingRewardsConfigData
{
    public int Id;
    public string activity_name = "";
    public string activity_group = "";
    public RatingProgressTypeConfigData rating_type;
    public RatingServerType server_type;
}

/// <summary>What raises a rating: "spend_resource:gold", "custom:PvpPoints".</summary>
public readonly record struct RatingProgressTypeConfigData(RatingProgressType rating_type, string rating_id)
{
    public static RatingProgressTypeConfigData Parse(string text)
    {
        var colon = text.IndexOf(':');
        return colon >= 0
            ? new(EnumParser<RatingProgressType>.Convert(text[..colon]), text[(colon + 1)..])
            : throw new FormatException("a rating type is written as type:id");
    }
}

public enum RatingProgressType
{
    resource = 0,
    spend_resource = 1,
    custom = 2,
}

public enum RatingServerType
{
    server = 0,
    crossserver = 1,
}
