namespace Velmorin.SharedRules.Tests;

public static class ChangedConstants
{
    /// <summary>The game's constants with other values for some.</summary>
    /// <param name="changes">Each "name=value".</param>
    public static Constants Of(params string[] changes)
    {
        // Of two rows with one name the first counts.
        var changed = TestContent.Table("Constants", "name|value", [.. changes.Select(change => change.Split('=', 2))]);
        var constants = new Constants();
        constants.FillFromSheetData([.. changed.Rows, .. Sheet.Load(TestContent.SheetFolder, "Constants").Rows], TestContent.Sheets.GetConfigsHash());
        return constants;
    }
}
