namespace Velmorin.Client.Features;

/// <summary>One letter in the list; a tap opens it.</summary>
public sealed class InboxRewardsWindowElement(GameUi ui) : ListRow
{
    readonly Picture envelope = new();
    readonly Label description = new Label(Texts.Heading).Shrinking();
    readonly Label date = new(Texts.Small);
    readonly Picture gift = new("wrapped-gift");
    readonly Picture clock = new("clock-fill") { Tint = Colors.Teal };
    readonly Label remaining = new(Texts.Small with { Color = Colors.Teal });
    readonly UIButton button = new() { PressedScale = 1 };

    public void Init(PlayerInboxRewardDto entry, Action<PlayerInboxRewardDto> deleteOneRead)
    {
        var isRead = entry.IsCollected;
        var days = (int)(entry.ExpiresAt.ToDateTimeISOFormat() - entry.CreatedAt.ToDateTimeISOFormat()).TotalDays;
        (Height, State) = (136, isRead ? RowState.Claimed : RowState.Claimable);
        (envelope.Address, gift.Active) = (isRead ? "letter-read" : "letter-sealed", !isRead);
        (description.Text, description.Color, date.Text) = (entry.Title, isRead ? Colors.MutedInk : Colors.Ink, DateTimeUtils.GetDateTimeForUI_MMdd_HHmm(entry.CreatedAt));
        // News isn't kept for a number of days, and what was claimed goes with the window.
        remaining.Active = clock.Active = days > 0 && !isRead;
        remaining.Text = ui.Localization.ApplyEndings(ui.Text("#inbox_rewards_window_remaining", days.Digits()));
        button.SetOnClickAction(() => ui.Windows.Show(new InboxRewardInfoWindow.ShowData(entry, deleteOneRead)));
    }

    protected override Node Layout() => new Row(24)
    {
        envelope.Sized(124, 108),
        new Column(2)
        {
            new Row(12) { description.Growing(), gift.Sized(52, 52) },
            new Row(8) { date.Growing(), clock.Sized(26, 26), remaining },
        }.Growing(),
        button.Fill(new Padding(-22, -4)).Floating(),
    };
}
