/*
 * Holds sample quests and the list row that draws them, shared by the windows of several
 * galleries. A list makes a QuestRow and calls Init with a Quest; Init writes texts, colours,
 * progress and buttons into fields that Layout has arranged.
 */
namespace Velmorin.Client.Tests;

sealed record Quest(RowState State, string Icon, string Title, ulong Done, ulong Goal, string RewardIcon, string Reward, int Points)
{
    /// <summary>
    /// Covers claimable, open and claimed quests, with progress from none (0 of 1) to full (50 of
    /// 50). The array is shared, so callers must not reorder it in place.
    /// </summary>
    public static readonly Quest[] Samples =
    [
        new(RowState.Claimable, "tropical-fish", "Tap the fish farm 50 times", 50, 50, "i_resource_gold", "40K", 10),
        new(RowState.Claimable, "sailboat", "Advance 5 steps on the stage", 5, 5, "energy", "10", 15),
        new(RowState.Open, "rose", "Invite a housemate on a date", 1, 2, "i_resource_gems", "15", 20),
        new(RowState.Open, "handshake", "Send an ambassador abroad", 0, 1, "portal", "6", 10),
        new(RowState.Claimed, "trophy", "Win a duel", 1, 1, "portal", "6", 10),
    ];
}

/// <summary>The row of a list with all that a row can hold.</summary>
sealed class QuestRow : ListRow
{
    static readonly ShapeStyle pointsTile = new(14, Shapes.Second.Fill);

    readonly IconTile icon = new();
    readonly Label title = new(Texts.RowTitle);
    readonly Label count = new(Texts.RowTitle);
    readonly UISlider progress = new(height: 22);
    readonly Picture rewardIcon = new() { Width = 44, Height = 44 };
    readonly Label reward = new(Texts.RowTitle);
    readonly Label points = new(Texts.Rarity);
    /// <summary>
    /// Both buttons lie in one Stack, in the same spot. Init shows this one for Claimable, the
    /// other for Open and neither for Claimed.
    /// </summary>
    readonly UIButton claimButton = Buttons.Main("#button_claim", ButtonSize.Small);
    readonly UIButton goButton = Buttons.Quiet("#label_go", ButtonSize.Small);

    /// <summary>
    /// The reward and button parts have fixed sizes, so they line up from row to row while the
    /// title takes the remaining width.
    /// </summary>
    protected override Node Layout() => new Row(22)
    {
        icon,
        new Column(8) { new Row { title.Growing(), count }, progress }.Growing(),
        new Row(12) { rewardIcon, reward, new Stack { new Shape(pointsTile), points }.Sized(52, 52) }.Spreading(Spread.Center).Sized(220, 60),
        new Stack { claimButton, goButton }.Sized(196, 72),
    };

    public void Init(Quest quest)
    {
        // 50 of 50 counts as done and 1 of 2 does not; a goal of 0 would count as done at once.
        // This decides only the colour of the count, while the buttons go by State.
        var isDone = quest.Done >= quest.Goal;
        (State, icon.Picture.Address, title.Text, count.Text) = (quest.State, quest.Icon, quest.Title, $"{quest.Done}/{quest.Goal}");
        (rewardIcon.Address, reward.Text, points.Text) = (quest.RewardIcon, quest.Reward, quest.Points.ToString(CultureInfo.InvariantCulture));
        count.Color = isDone ? Colors.PositiveOnCream : Colors.MutedInk;
        progress.Init(quest.Done, quest.Goal, "");
        (claimButton.Active, goButton.Active) = (quest.State == RowState.Claimable, quest.State == RowState.Open);
    }
}
