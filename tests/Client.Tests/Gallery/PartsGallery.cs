/*
 * Draws the shared building blocks of the screens in four crowded pictures. Each test makes its
 * parts, brings them into the wanted states through Init or properties, and places them by hand in
 * one Node that fills the stage. Show then adds that Node, lets time pass, keeps the picture and
 * runs the window checks. The two static helpers at the end build the stat cells and character
 * cards that the tests need many of.
 */
namespace Velmorin.Client.Tests;

/// <summary>The parts that the screens share, each in all its states.</summary>
public sealed class PartsGallery : GalleryTest
{
    [Fact]
    public void Over_pictures()
    {
        var badge = new PlayerBadge();
        badge.Init("player_portrait_1", "Wren", "Rank 12");
        badge.SetBadgeState(true);
        var (quick, five) = (new UICheckBox().OnPicture(), new UICheckBox().OnDark());
        quick.Init(true, description: "Quick walks");
        five.Init(false, description: "5 spins at once");
        var brave = new CoreTypeFilter();
        // The filter is set without notifying, so only its look changes; the second CoreTypeFilter
        // further down stays as constructed, for comparison.
        brave.SetFilter(CoreType.Brave, withNotify: false);
        var round = new UIGoldCircleButtonWithText();
        round.Init("reels", "button-reels", "Lucky reels of the fair", true, null);
        var (person, look) = (new NamePlate { OnInfo = () => { } }, new NamePlate { OnInfo = () => { } });
        person.Init(FellowRarity.SR, "Nerys", "Fellow");
        look.InitLook(FellowRarity.SSR, "i_tamsin_festive_icon", "Midsummer gown", "Tamsin", 4);
        // The content brings its own blurred Backdrop, so the property of that name stays empty
        // and Show lays only plain paper underneath.
        Show(new Node
        {
            new Backdrop("city-square", blur: 6, Colors.Wash(0.3f), vignette: true, topFade: true),
            badge,
            new ScreenHead("Baskets and boxes", "Packed by people who mean well", explains: true).At(500, 30),
            round.At(1400, 30),
            brave.At(1100, 1000),
            new Column(40, Align.Start)
            {
                new Row(26) { new TimerCapsule { Text = "Ends in 1d 14h" }, new CountPill("Left: 5"), CountPill.Bonus("+24%"), CountPill.Order("3"), quick, new CoreTypeFilter() },
                new Row(40)
                {
                    new Column(8, Align.Center) { new Label(Texts.TooltipTitle, "Gold spins left"), five }.Padded(30).On(Shapes.DarkBox),
                    new StatStrip { Stat("stat-power", "Power", "73538"), Stat("glowing-star", "Level", "42"), Stat("stat-aptitude", "Aptitude", "164") },
                    new StatStrip(Tone.Rose) { Stat("red-heart", "Intimacy", "112"), Stat("four-leaf-clover", "Blessing power", "58") },
                },
                new Row(40) { person, look, new SpeechBubble("The gulls talk.\nI have a list."), new SpeechBubble("Beside me.", Side.Right, 0.5f) },
                new Row(26) { new[] { Tone.Sea, Tone.Violet, Tone.Rose }.Select(tone => new Showcase(tone, 420) { new Picture("artifact-compass").Sized(200, 200) }.Sized(280, 280)) },
            }.At(40, 220),
            new Label(Texts.Hero(), "Nine barrels").At(1100, 760),
            new Label(Texts.Shine(), "Temporary mayor").At(1100, 900),
        }.Fill());
    }

    [Fact]
    public void Celebration_and_rankings()
    {
        // Places run from 1 to 5 while i runs from 0 to 4. Income falls by 9 a place: "+48.6K/s"
        // for the first, "+39.6K/s" for the second, down to "+12.6K/s" for the fifth. Only the
        // last, Wren, is marked as the player's own, which agrees with "Your place: 5" in the
        // foot.
        Ranked[] players = [.. new[] { "Marisol", "Old Tern", "Juniper", "Baltasar", "Wren" }
            .Select((name, i) => new Ranked(i + 1, name, $"player_portrait_{i + 1}", "i_income", $"+{48 - 9 * i}.6K/s", IsOwn: i == 4))];
        var (podium, rows, foot) = (new Podium(), new Column(12), new LeaderboardFoot());
        // The podium and the rows get the same array, so both draw from one ranking.
        podium.Show(players);
        rows.Show(players, () => new LeaderboardElement(), (row, player) => row.Init(player));
        foot.Init("Your place: 5", "i_income", "+1.25K/s");
        Show(new Node
        {
            new Backdrop("city-square", blur: 12, Colors.RewardVeil),
            new Burst().At(0, 100),
            new Confetti().At(0, 200, 300, 300),
            new Confetti(8, hearts: true).At(760, 200, 260, 300),
            podium.At(20, 300),
            new TitleRibbon("A new rank!").At(20, 30),
            new TitleRibbon("Good morning!", TitleRibbon.Teal, 440).At(1000, 30),
            new TitleRibbon("A new fellow!", TitleRibbon.Violet, 440).At(1460, 30),
            new Panel("Richest villages", width: 840) { rows, foot }.At(1040, 180),
        }.Fill());
    }

    [Fact]
    public void Cards()
    {
        // These two cards stay in variables because their marks are set afterwards: one is chosen
        // with order 1, the other carries a dot.
        var (chosen, dotted) = (Person("dario", FellowRarity.SSR, earning: "Income +24%"), Person("zahira", FellowRarity.UR));
        (chosen.IsChosen, chosen.Order, dotted.HasDot) = (true, 1, true);
        // Six tiles for six cases. The one at index 4 is never set up, so it is drawn as
        // constructed, between the unmet face and the locked tile.
        FaceTile[] faces = [new(), new(), new(), new(), new(), new()];
        faces[0].Init(FellowRarity.SR, "i_tamsin_small");
        faces[1].Init(FellowRarity.UR, "i_isaura_small");
        faces[2].Init(FellowRarity.R, "i_joren_small", CoreType.Informed, "+24%");
        faces[3].Init(FellowRarity.SR, "i_zahira_small", isMet: false);
        faces[5].ShowLocked("Lv. 60");
        RewardCard[] things = [new(RewardCard.InRow), new(RewardCard.Small), new() { IsChosen = true }, new(168, square: true), new(72, square: true)];
        // All five cards get the same rarity, icon and amount, so the differences in the picture
        // come from size, shape and the chosen mark alone.
        foreach (var thing in things) thing.Init(FellowRarity.SSR, "i_resource_gems", "×1.25M");
        Show(new Node
        {
            new Column(60, Align.Start)
            {
                new Row(30, Align.End)
                {
                    // The same helper gives the marked, working, locked and obtained cards, so
                    // they can be compared side by side at one size; the last in the row is drawn
                    // smaller, at 154 by 258.
                    dotted, chosen, Person("nerys", FellowRarity.SR, CharacterCard.CardState.Working), Person("bastian", FellowRarity.SR, CharacterCard.CardState.Locked),
                    Person("kofi", FellowRarity.R, CharacterCard.CardState.Obtained), Person("sunniva", FellowRarity.SR, earning: "48.8K", width: 154, height: 258),
                },
                new Row(28) { faces, new[] { RarityTag.Small, RarityTag.Normal, RarityTag.Large }.Select(size => new RarityTag(size) { Rarity = FellowRarity.SSR }) },
                new Row(34) { things, new Stamp(), Stamp.Claimed() },
            }.At(40, 70),
            Person("ilvar", FellowRarity.SSR, width: 310, height: 520).At(1570, 40),
        }.Fill());
    }

    [Fact]
    public void On_panels()
    {
        var (open, locked, change, picker, stepper) = (new SkillRow(), new SkillRow(), new ChangeRow("alarm-clock", "Fills up in"), new AmountPicker(), new Stepper());
        open.Init("stat-aptitude", "Aptitude", "This fellow: aptitude +1", "Lv. 1");
        locked.Init("village", "All buildings: income +10%", "Awaken Zahira 2 times", isLocked: true);
        change.Show("5 h", "5 h 30 min");
        picker.Init(12, start: 5, outOf: 12);
        // The stepper starts at 0 of 5, the low end of its range.
        stepper.Init(0, max: 5);
        var (fame, income, price) = (new NeedBar("i_resource_fame", "Fame", Colors.Stamina), new NeedBar("i_income", "Income"), new PriceTag());
        // One bar stays short of its goal and the other passes it: 385 of 460 is about 84%, and
        // 38,400 against 35,000 is about 110%. The second shows what a bar does with more than it
        // needs.
        fame.Show(385, 460);
        income.Show(38_400, 35_000);
        price.Init(14, 3, "scroll");
        var pages = new TabGroup(Tabs.Right(0, "gift-fill", "Gifts", Tone.Rose), Tabs.Right(1, "heart-fill", "Bond", Tone.Rose));
        // This tab has no icon, only words. It is kept in a variable so that it can be locked
        // after it has joined the group.
        var later = Tabs.Top(2, "", "Day 5");
        var tops = new TabGroup(Tabs.Top(0, "package", "Items"), Tabs.Top(1, "puzzle-piece", "Fragments"), later);
        later.IsLocked = true;
        tops.Tabs[1].ToggleBadge(true);
        pages.Select(0, instant: true);
        tops.Select(0, instant: true);
        // The Show that takes a Node does not choose a picture by itself as the one for windows
        // does, so it is named here, before Show lays it.
        Backdrop = "city-square";
        Show(new Node
        {
            new Panel("Gifts", width: 820, pages: pages, tone: Tone.Rose, cross: Buttons.Close())
            {
                // Four discs for four looks: plain, chosen, locked and in another tone.
                new Row(30) { new SkillDisc("stat-aptitude"), new SkillDisc("fellows") { IsChosen = true }, new SkillDisc("stat-power") { IsLocked = true }, new SkillDisc("red-heart", tone: Tone.Rose) },
                new SectionRule("At work"), open, locked, change,
            }.At(40, 60),
            new Panel(width: 820, tops: tops) { picker, stepper, fame, income, new Row(26) { price, Buttons.Second("Rankings").WithSign("trophy-fill") } }.At(1050, 160),
        }.Fill());
    }

    static StatCell Stat(string icon, string name, string value) => new(icon, name) { Value = value };

    /// <summary>
    /// Makes a card from an id: "dario" gives the picture "i_dario_big" and the name "Dario". The
    /// id must not be empty, since its first letter is read by index.
    /// </summary>
    static CharacterCard Person(string id, FellowRarity rarity, CharacterCard.CardState state = default, string earning = "", float width = 232, float height = 298)
    {
        var card = new CharacterCard(width, height);
        // The level depends on the numeric order of CardState: Working itself still shows "Lv.
        // 40", and states with a higher value show none. Reordering that enum would change which
        // cards carry a level.
        card.Init(rarity, CoreType.Informed, $"i_{id}_big", char.ToUpperInvariant(id[0]) + id[1..], state > CharacterCard.CardState.Working ? "" : "Lv. 40", earning);
        card.SetState(state);
        return card;
    }
}
