namespace Velmorin.Client.Tests;

/// <summary>The parts that all screens are made of, on one sheet.</summary>
public sealed class ComponentSheet : GalleryTest
{
    readonly Node sheet = new Node().Fill();

    [Fact]
    public void Components()
    {
        sheet.Add(new Label(Texts.WindowTitle with { Color = Colors.Ink, Edge = null, Size = 40 }, "Components").At(40, 16));
        var pressed = PaintedButtons();
        RewardCards();
        Characters();
        Counters();
        SmallControls();
        FloatingTexts();
        Question();
        Type();
        Show(sheet);

        var tooltips = Service<Tooltips>();
        tooltips.MoveToFront();
        var coin = new Node().At(146, 972, 10, 10);
        sheet.Add(coin);
        Game.Input.PointerPressed(pressed.ToCanvas(pressed.Size / 2));
        Host.Run(() => tooltips.ShowTooltip<TextTooltipView, TextTooltip>(new("Portal coin", "Opens trade with other towns.\nEarned in the embassy."), coin, offsetX: 98));
        Keep("Components", after: 0.1);
    }

    Node PaintedButtons()
    {
        var price = Buttons.Price();
        price.InitCenteredPrice(5000, 1200, "i_resource_gold");
        var closed = Buttons.Main("Closed");
        closed.SetVisualState(UIButton.ButtonVisualState.Gray);
        var claim = Buttons.Main("Claim");
        claim.SetBadgeState(true);
        var pressed = Buttons.Main("Pressed");
        (string, Node)[] buttons =
        [
            ("Main", Buttons.Main("Main")), ("Second", Buttons.Second("Second")), ("Price", price), ("Quiet", Buttons.Quiet("Go")),
            ("Danger", Buttons.Danger("Delete")), ("Disabled", closed), ("Pressed (0.1 s)", pressed), ("Notification dot", claim),
            ("Round icon", Buttons.Round("gear-six-fill")),
        ];
        for (var i = 0; i < buttons.Length; i++)
        {
            var left = new[] { 40, 254, 468, 702, 916, 1130, 1344, 1558, 1768 }[i];
            sheet.Add(buttons[i].Item2.At(left, 93));
            Name(buttons[i].Item1, left + (i == 8 ? -12 : 4), 190);
        }
        return pressed;
    }

    void RewardCards()
    {
        (FellowRarity, string, string)[] cards =
        [
            (FellowRarity.N, "tropical-fish", "×25"), (FellowRarity.R, "energy", "×40"), (FellowRarity.SR, "scroll", "×12"),
            (FellowRarity.SSR, "i_resource_gems", "×300"), (FellowRarity.UR, "i_isaura_small", "Isaura"),
        ];
        for (var i = 0; i < cards.Length; i++)
        {
            var card = new RewardCard();
            card.Init(cards[i].Item1, cards[i].Item2, cards[i].Item3, isPerson: i == 4);
            sheet.Add(card.At(50 + i * 172, 255));
        }
        Name("Reward cards: N, R, SR, SSR, UR", 44, 438);
    }

    void Characters()
    {
        (FellowRarity, CoreType, string, string, bool)[] people =
        [
            (FellowRarity.SR, CoreType.Inspiring, "Joren", "Lv 32", true),
            (FellowRarity.SSR, CoreType.Informed, "Nerys", "Lv 41", true),
            (FellowRarity.R, CoreType.Diligent, "Tamsin", "Lv –", false),
        ];
        for (var i = 0; i < people.Length; i++)
        {
            var (rarity, type, name, level, isOwned) = people[i];
            var card = new CharacterCard(196, 270);
            card.Init(rarity, type, $"i_{name.ToLowerInvariant()}_big", name, level);
            if (!isOwned) card.SetState(CharacterCard.CardState.Locked);
            sheet.Add(card.At(940 + i * 220, 250));
        }
        Name("Character card, and not yet owned", 944, 534);
        for (var type = CoreType.Diligent; type <= CoreType.Unfettered; type++)
            sheet.Add(new TemperamentChip(type).At(1630, 250 + ((int)type - 1) * 60));
    }

    void Counters()
    {
        sheet.Add(new ResourceCapsule("i_resource_gold") { Amount = "48.2M", OnPlus = () => { } }.At(68, 496));
        sheet.Add(new ResourceCapsule("i_resource_gems") { Amount = "2,460", OnPlus = () => { } }.At(360, 496));
        var price = new PriceTag();
        price.Init(6, 10, "portal");
        sheet.Add(price.At(620, 496));
        Name("Resource counters", 54, 564);
        Name("Price not met", 620, 564);
    }

    void SmallControls()
    {
        var progress = new UISlider();
        progress.Init(64, 100, "");
        sheet.Add(progress.At(48, 622));
        Name("Progress", 48, 660);
        sheet.Add(new Slider { Value = 0.6f }.At(450, 605));
        Name("Slider", 450, 660);
        for (var i = 0; i < 4; i++)
        {
            var box = new UICheckBox(asSwitch: i > 1);
            box.Init(i % 2 == 0);
            sheet.Add(box.At(new[] { 48, 110, 210, 318 }[i], 698));
        }
        Name("Check box", 48, 762);
        Name("Switch", 210, 762);
        var pages = new TabGroup(Tabs.InPanel(0, "Mine"), Tabs.InPanel(1, "All"), Tabs.InPanel(2, "New"));
        pages.Select(0, instant: true);
        sheet.Add(Tabs.Trough(pages).At(450, 700));
        Name("Tabs inside a panel", 450, 768);
        Name("Tooltip", 48, 992);
    }

    void FloatingTexts()
    {
        sheet.Add(new Label(Texts.FloatingGain, "+12.4K").At(520, 830));
        sheet.Add(new Label(Texts.FloatingLoss, "−850").At(520, 904));
        Name("Floating text", 520, 992);
    }

    void Question()
    {
        var dialog = new Dialog("New building", width: 560, height: 396)
        {
            new Column(2)
            {
                new Label(Texts.DialogText, "Build the museum for 2.4M gold?"),
                new Label(Texts.Muted with { Align = TextAlign.Center }, "It opens after 3 hours."),
            }.Growing(),
            new ButtonRow { Buttons.Quiet("Not now"), Buttons.Main("Build") },
        };
        dialog.Children[0].Active = false;
        _ = dialog.StateChanger.SetState(UIStateChanger.OnState, 0);
        sheet.Add(new Node { dialog }.At(840, 620, 560, 396));
        Name("Dialog", 846, 1032);
    }

    void Type()
    {
        var samples = new Column(2, Align.Start)
        {
            new Label(Texts.BigNumber, "Display 64"),
            new Label(Texts.WindowTitle with { Color = Colors.Ink, Edge = null }, "Window 44"),
            new Label(Texts.Heading, "Heading 34"),
            new Label(Texts.OnButton(Colors.Ink), "Button 32"),
            new Label(Texts.RowTitle, "Row title 28"),
            new Label(Texts.Body, "Body text 26"),
            new Label(Texts.Small, "Small print 22"),
            new Label(Texts.Body, "Порт · Łódź · Český"),
            new Label(Texts.Body, "港の町 ・ 海港小镇 ・ 항구"),
        };
        sheet.Add(samples.At(1470, 580));
        var palette = new Row { Height = 40 };
        foreach (var color in new[] { Colors.Ink, Colors.DeepSea, Colors.Teal, Colors.Lagoon, Colors.Cream, Colors.Sand, Colors.Coral, Colors.Sunset, Colors.Gold, Colors.Plum, Colors.Leaf })
            palette.Add(new Shape(new ShapeStyle(Form.Rectangle, color)).Sized(38, 40));
        sheet.Add(palette.At(1470, 1018).Clipped(12));
    }

    void Name(string name, float left, float top) => sheet.Add(new Label(Texts.Small with { Size = 20 }, name).At(left, top));
}
