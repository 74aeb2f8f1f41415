namespace Velmorin.SharedRules;

/// <summary>The row of something that is there while its activity runs: an offer, a pass, a login calendar.</summary>
public abstract class ActivityBoundConfigData(SheetRow row)
{
    public readonly string id = row.Text("id");
    public readonly string activity_name = row.Text("activity_name");

    /// <summary>The page or button that shows it.</summary>
    public readonly string visual_group = row.Text("visual_group");
}
