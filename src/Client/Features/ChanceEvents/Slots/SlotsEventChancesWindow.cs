/*
 * Shows two pages with one set of controls: choosing a tab calls InitChances, which refills the
 * jackpot band and the three streak rows in place. OnCreated connects the tabs, and PrepareForShow
 * starts from the ticket page. The chances arrive ready in ShowData; the window only picks between
 * them and turns them into text.
 */
namespace Velmorin.Client.Features;

/// <summary>How likely each streak is, for tickets and for gold, and what it can be made of.</summary>
public sealed class SlotsEventChancesWindow(GameUi ui) : UIWindowBase<SlotsEventChancesWindow.ShowData>
{
    public sealed record ShowData(SlotsChances TicketChances, SlotsChances GoldChances, int TicketsUsed) : IShows<SlotsEventChancesWindow>;

    const int Tickets = 0, Gold = 1;
    const string Words = "#slots_event_window_chances_";

    readonly UITab ticketsTabButton = Tabs.InPanel(Tickets, Words + "tickets"), goldTabButton = Tabs.InPanel(Gold, "#gold");
    readonly BigPrizesBand jackpotContainer = new(ui);
    readonly StreakRow streak5 = new(5), streak4 = new(4), streak3 = new(3);

    /// <summary>
    /// Built on first use and then kept, so Layout and OnCreated get the same group whichever of
    /// them asks first.
    /// </summary>
    TabGroup Pages => field ??= new(ticketsTabButton, goldTabButton);

    protected override Node Layout()
    {
        var dialog = new Dialog("#label_chances", width: 1240, icon: "game-die", gap: 16) { Tabs.Trough(Pages).Centered(), jackpotContainer, streak5, streak4, streak3 };
        // The gold page is shorter: the tabs must stay under the hand.
        dialog.Panel.AtTop(44);
        return dialog;
    }

    /// <summary>
    /// Data is read when a page is chosen, not when the tabs are connected, so the page shows what
    /// the window holds at that moment.
    /// </summary>
    protected override void OnCreated() => Pages.Init(page => InitChances(page == Tickets ? Data.TicketChances : Data.GoldChances));

    protected override void PrepareForShow() => Pages.Select(Tickets, instant: true);

    /// <summary>The texts bring their own percent sign.</summary>
    static string Hundredths(float chance) => chance.Percent().TrimEnd('%');

    void InitChances(SlotsChances chances)
    {
        jackpotContainer.Show(Localization.GetTranslation(Words + "jackpot_title", Hundredths(chances.JackpotChance)),
            chances.SkinJackpot, chances.CharacterJackpot, Data.TicketsUsed, Words + "jackpot_");
        // With &= this can only hide the band: if Show has left it inactive, it stays so whatever
        // the chance is.
        jackpotContainer.Active &= chances.JackpotChance > 0;
        foreach (var row in new[] { streak5, streak4, streak3 }) row.Init(ui, chances);
    }

    /// <summary>
    /// The streak length is fixed for a row and decides its tiles once, in Layout. Init may run
    /// again for each page and replaces just the title and what the button opens.
    /// </summary>
    sealed class StreakRow(int streak) : ListRow
    {
        readonly Label title = new Label(Texts.Strong(32, Colors.Ink)).Shrinking();
        readonly UIButton infoButton = Buttons.Round("magnifying-glass-bold", size: 64);

        protected override Node Layout()
        {
            (Height, Padding) = (92, new(30, 0));
            return new Row(70) { title.Growing(), new Row(10) { Enumerable.Range(0, MicrotransactionEventSlotsServerData.Reels).Select(Tile) }, infoButton };
        }

        public void Init(GameUi ui, SlotsChances chances)
        {
            // A row for four builds the key "#slots_event_window_chances_streak4_title".
            title.Text = ui.Localization.GetTranslation($"{Words}streak{streak}_title", Hundredths(chances.GetStreakChance(streak)));
            var rewards = chances.GetStreakRewards(streak).ConvertAll(line => new RewardWithChanceAndLimitData(line.Reward, line.Chance));
            // The handler captures the list made above, so the button opens the rewards of the
            // page that was filled in last.
            infoButton.SetOnClickAction(() => ui.Show(new RewardChancesWindow.ShowData([new("streak_rewards", rewards)])));
        }

        /// <summary>
        /// Reels count from 0: for a streak of three, tiles 0 to 2 are gold with an anchor, and
        /// tiles 3 and 4 are sand with no picture.
        /// </summary>
        Node Tile(int reel) => new Shape(new ShapeStyle(14, reel < streak ? Colors.LightGold : Colors.Sand))
        {
            new Picture(reel < streak ? "slots-symbol-anchor" : "").Fill(3),
        }.Sized(72, 72);
    }
}
