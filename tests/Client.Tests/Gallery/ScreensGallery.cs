/*
 * Draws a quest window, a full-screen character page and the bars of the village, put together
 * from shared parts and fixed sample values. The two windows arrange their parts in Layout and
 * fill them in PrepareForShow, and a test opens each through Windows. The bars belong to no
 * window, so their test builds them directly and passes one Node to Show.
 */
namespace Velmorin.Client.Tests;

/// <summary>Whole screens made of nothing but the ready parts: whatever is awkward here would be so in every window.</summary>
public sealed class ScreensGallery : GalleryTest
{
    [Fact]
    public void Daily_quests()
    {
        // Set before Show, which would otherwise fall back to "city-square" for a window.
        Backdrop = "title-background";
        Show(() => Windows.Show<DailyQuests>());
    }

    sealed class DailyQuests : UIWindowBase
    {
        readonly TabGroup lists = new(Tabs.Left(0, "spiral-calendar", "Daily"), Tabs.Left(1, "scroll", "Story"), Tabs.Left(2, "trophy", "Feats"));
        readonly Label timeLeft = new(Texts.Timer);
        readonly Label activity = new(Texts.BigNumber) { Color = Colors.DeepSea };
        readonly ChestBar chests = new();
        readonly ScrollList quests = new();

        protected override Node Layout() => new Dialog("Daily quests", timer: timeLeft, width: 1444, height: 980, icon: "clipboard", lists: lists)
        {
            new Row(40)
            {
                new Column(0, Align.Center) { activity, new Label(Texts.Body, "activity") { Color = Colors.Teal } }.Sized(180, 120),
                chests.Growing(),
            }.Padded(new(30, 20, 30, 24)).On(Shapes.SeaCard),
            quests.Growing(),
        };

        protected override void PrepareForShow()
        {
            lists.Select(0, instant: true);
            // Tab 0 is also the selected one and tab 2 is not, so the picture has a badge in both
            // situations.
            lists.Tabs[0].SetBadgeState(true);
            lists.Tabs[2].SetBadgeState(true);
            timeLeft.Text = "New quests in 06:24:10";
            activity.Text = "65";
            // With an activity of 65, the chests at 20 and 40 are passed and carry true, the one
            // at 60 is passed but carries false, and those at 80 and 100 are still ahead. The
            // callback does nothing, as no chest is tapped here.
            chests.Show(65, [new(20, true), new(40, true), new(60, false), new(80, false), new(100, false)], _ => { });
            quests.Show(Quest.Samples, () => new QuestRow(), (row, quest) => row.Init(quest));
        }
    }

    [Fact]
    public void A_fellow() => Show(() => Windows.Show<Fellow>(hideOtherWindows: true));

    sealed class Fellow : UIWindowBase
    {
        readonly AddressableSkeletonDataLoader figure = new();
        readonly RarityTag rarity = new();
        readonly TemperamentChip temperament = new(CoreType.Informed);
        readonly TabGroup pages = new(Tabs.Right(0, "arrow-fat-lines-up-fill", "Level"), Tabs.Right(1, "star-fill", "Stella"), Tabs.Right(2, "t-shirt-fill", "Looks"));
        readonly UISlider level = new();
        readonly UICheckBox tenLevels = new();
        readonly UIButton levelUpButton = Buttons.Price("Level up");

        protected override Node Layout() => new FullScreen("dialogue-harbour-dusk")
        {
            figure.AtBottomLeft(260, 0, 600, 1000),
            new Column(12, Align.Start)
            {
                new Row(20) { rarity, new Label(Texts.BigNumber.OverPicture(), "Zahira Minette") },
                new Row(20) { temperament, new Label(Texts.Body.OverPicture(), "Pearl appraiser") },
            }.AtBottomLeft(56, 40),
            Buttons.Round("arrow-left-bold").HidesWindow().At(40, 34),
            new Panel("Level", width: 836, pages: pages)
            {
                new Row(20) { new Label(Texts.BigNumber, "Lv 48"), new Label(Texts.Muted, "of 60 until the next limit break") },
                level,
                tenLevels.Centered(),
                new ButtonRow { Buttons.Quiet("Auto"), levelUpButton },
            }.At(960, 134),
        };

        /// <summary>
        /// The values are fixed and agree with the texts in Layout: the slider at 48 of 60 matches
        /// "Lv 48" and "of 60".
        /// </summary>
        protected override void PrepareForShow()
        {
            pages.Select(0, instant: true);
            pages.Tabs[2].ToggleBadge(true);
            rarity.Rarity = FellowRarity.SSR;
            level.Init(48, 60, "");
            tenLevels.Init(true, description: "Raise ten levels at once");
            // 2,000,000 held against a price of 1,840,000, so the price is met.
            levelUpButton.InitCenteredPrice(2_000_000, 1_840_000, "i_resource_gold");
            // PrepareForShow cannot await, so the figure loads on its own under the window's Life.
            // The window does not wait for it here; the time that Keep lets pass before the
            // picture is what the loading has to finish in.
            Life.Start(() => figure.LoadWithView("zahira_SkeletonData", "s:1|a:idle"));
        }
    }

    [Fact]
    public void Bars_of_the_village()
    {
        Backdrop = "title-background";
        var mail = Buttons.Round("envelope-simple-fill", size: 72);
        var events = Buttons.Round("calendar", "Events", 92, colored: true);
        var daily = Buttons.Round("passenger-ship", "Daily", 92, colored: true);
        mail.SetBadgeState(true);
        events.SetBadgeState(true);
        daily.SetBadgeState(true);
        // The tabs come from the game's own MainChangeController rather than from samples, so the
        // picture follows changes made there. The lines below reach index 4 and need at least five
        // tabs.
        var tabs = MainChangeController.NewButtons();
        var bar = new MainTabBar();
        foreach (var tab in tabs) bar.Add(tab);
        // The bar only holds the tabs; the group is what makes one of them selected. It is not
        // kept, as nothing switches tabs later.
        new TabGroup([.. tabs]).Select(1, instant: true);
        tabs[0].SetBadgeState(true);
        tabs[1].SetBadgeState(true);
        // Badges on tabs 0 and 1, selection on 1 and the lock on 4 give one bar with a dot on an
        // unselected tab, a dot on the selected one and a locked tab.
        tabs[4].IsLocked = true;

        var player = new PlayerBadge();
        player.Init("player_portrait_1", "Captain Wren", "Rank 12");
        var gold = new ResourceCapsule("i_resource_gold") { Amount = "48.2M", Income = "+1.25K/s", OnPlus = () => { } };
        // No Income is set here, unlike for gold, so both forms of the capsule are in the picture.
        var gems = new ResourceCapsule("i_resource_gems") { Amount = "2,460", OnPlus = () => { } };
        Show(new Node
        {
            new Shape(Shapes.TopFade).FillTop(170),
            player.At(30, 20),
            new Row(40) { gold, gems, new Row(24) { mail, Buttons.Round("gear-six-fill", size: 72) } }.AtTopRight(40, 34),
            new Column(42) { events, Buttons.Round("wrapped-gift", "Offers", 92, colored: true), daily }.At(33, 196),
            QuestBadge().At(1330, 820),
            bar,
        }.Fill());
    }

    /// <summary>
    /// Builds the quest badge from ready shapes. The progress is 32 of 40, or 80%; the slider gets
    /// an empty text because the same "32/40" stands under the reward instead.
    /// </summary>
    static Node QuestBadge()
    {
        var progress = new UISlider(height: 20);
        progress.Init(32, 40, "");
        // The window shape lies behind the row and is inset by 20 on one side, so it does not span
        // the full 576 of the Stack.
        return new Stack
        {
            new Shape(Shapes.Window).Fill(new Padding(20, 0, 0, 0)).Floating(),
            new Row(16)
            {
                new Shape(questTile) { new Picture("world-map").AtCenter(0, 0, 72, 72) }.Sized(116, 116),
                new Column(2)
                {
                    new Label(Texts.RowTitle, "Village quest") { Color = Colors.CoralOnCream },
                    new Label(Texts.Body, "Hire 40 workers at the fish farm") { Fit = TextFit.Shrink },
                    progress,
                }.Growing(),
                new Column(0, Align.Center) { new Picture("i_resource_gems").Sized(50, 50), new Label(Texts.OnProgress, "32/40") },
            }.Padded(new(0, 0, 24, 0)),
        }.Sized(576, 118);
    }

    /// <summary>
    /// Takes only the fill from the main shape; corners, outline and shadow are set here, so
    /// changes to those in Shapes.Main do not reach this tile.
    /// </summary>
    static readonly ShapeStyle questTile = new(28, Shapes.Main.Fill) { Outline = new(Colors.White, 6), Shadow = new(Colors.Ink.WithAlpha(70), 16, 8) };
}
