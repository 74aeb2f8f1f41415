namespace Velmorin.Client.Features;

partial class InboxRewardsWindow
{
    readonly UITab dailyButton = Tabs.Left((int)VisualType.Daily, "sun", "#inbox_tab_daily");
    readonly UITab systemButton = Tabs.Left((int)VisualType.System, "village", "#inbox_tab_system");
    readonly ScrollList letters = new(new Column(16) { Padding = new(12, 2, 12, 12) });
    readonly Label loadingText = new(Texts.DialogText with { Color = Colors.MutedInk });
    readonly UIButton deleteReadButton = Buttons.Quiet("#inbox_delete_read");
    readonly UIButton claimAllButton = Buttons.Main("#claim_all").AnswersEnter();
    TabGroup tabs = null!;

    protected override Node Layout() => new Dialog("#label_letters", width: 1444, height: 904, icon: "love-letter", lists: tabs = new(dailyButton, systemButton))
    {
        new Row(30, Align.Stretch)
        {
            new Node { new Picture("letter-box").Fill() }.Sized(440, 720).Clipped(24),
            new Column(16)
            {
                new Node { letters.Fill(), loadingText.AtCenter(0, 0, 760) }.Growing(),
                new Row(24) { deleteReadButton.Growing(), claimAllButton.Growing() },
            }.Growing(),
        }.Growing(),
    };
}
