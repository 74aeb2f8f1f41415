namespace Velmorin.SharedRules;

/// <summary>The letters that the server sends every player.</summary>
public sealed class InboxLettersConfigProvider : IConfigDataProvider
{
    public List<InboxLetterConfigData> Letters = [];

    public override string SheetName => "InboxLetters";

    protected override void FillFromSheetData(IReadOnlyList<SheetRow> data) => Letters =
    [
        .. data.Select(row => new InboxLetterConfigData(row.Text("id"), row.Int("days_after_start"), row.Text("type"), row.Text("title"),
            row.Text("description"), row.Int("expires_after_days"), row.Rewards())),
    ];
}

/// <param name="days_after_start">Counted from the moment at which the profile was made.</param>
public sealed record InboxLetterConfigData(
    string id, int days_after_start, string type, string title, string description, int expires_after_days, List<RewardBase> rewards);
