/*
 * Draws the basic controls in their different states, in two tests that keep two pictures each. A
 * test sets up its controls, then hands them to Show, which puts them on the stage, lets time pass
 * and keeps a picture under the test's name. After that it sends one input to a control that is
 * already on the stage and calls Keep for the second picture, so the order of Show, input and Keep
 * matters.
 */
namespace Velmorin.Client.Tests;

public sealed class ControlsGallery : GalleryTest
{
    [Fact]
    public void Painted_buttons()
    {
        var claim = Buttons.Main("Claim");
        claim.SetBadgeState(true);
        var sale = Buttons.Main("Buy");
        sale.ToggleSale(true, "-50%");
        var pressed = Buttons.Main("Pressed");
        var price = Buttons.Price();
        price.InitCenteredPrice(5000, 1200, "i_resource_gold");
        var dear = Buttons.Price();
        // The amount held comes first and the price second: 5 against 1200 is the unmet case,
        // while the button before it holds 5000 against the same 1200.
        dear.InitCenteredPrice(5, 1200, "i_resource_gold");
        var upgrade = Buttons.Main("#upgrade");
        upgrade.InitWithPrice(5, 10, "i_resource_gems", "#upgrade");
        var enough = Buttons.Price();
        enough.InitWithPrice(50, 10, "i_resource_gems", "#upgrade");
        var closed = Buttons.Main("Closed");
        closed.SetVisualState(UIButton.ButtonVisualState.Gray);
        var narrow = Buttons.Main("Give everybody a present");
        // The fixed width makes the long text fit into 300, which is the "Too long" case.
        narrow.Width = 300;

        Show(new Column(40, Align.Start)
        {
            Samples(("Main", Buttons.Main("Main")), ("Second", Buttons.Second("Second")), ("Quiet", Buttons.Quiet("Go")),
                ("Danger", Buttons.Danger("Delete")), ("Disabled", closed), ("Pressed", pressed), ("Notification dot", claim), ("Sale", sale)),
            Samples(("Price", price), ("Price not met", dear), ("Price and action", enough), ("On coral", upgrade), ("Too long", narrow)),
            Samples(("Large", Buttons.Main("Set sail", ButtonSize.Large)), ("Small", Buttons.Second("All", ButtonSize.Small)),
                ("Round", Buttons.Round("gear-six-fill")), ("With a name", Buttons.Round("i_resource_gift_orchid", "Gifts", 92, colored: true)),
                ("Info", Buttons.Info())),
        }.At(60, 60));
        // The button's middle is turned into canvas coordinates, which needs the place that it got
        // in Show. No release follows, so Keep draws it held down, as
        // gallery/ControlsGallery/pressed-button.
        Game.Input.PointerPressed(pressed.ToCanvas(pressed.Size / 2));
        Keep("Pressed_button");
    }

    [Fact]
    public void Tabs_switches_and_fields()
    {
        var pages = new TabGroup(Tabs.InPanel(0, "Mine"), Tabs.InPanel(1, "All"), Tabs.InPanel(2, "New"));
        var right = new TabGroup(Tabs.Right(0, "user-fill", "Info"), Tabs.Right(1, "star-fill", "Skills"), Tabs.Right(2, "t-shirt-fill", "Outfits"));
        var left = new TabGroup(Tabs.Left(0, "wrapped-gift", "Gifts"), Tabs.Left(1, "money-bag", "Achievements"));
        pages.Select(0, instant: true);
        right.Select(1, instant: true);
        left.Select(0, instant: true);
        // Tab 1 is the selected one, so this puts the dot on a tab that is not selected.
        right.Tabs[2].ToggleBadge(true);

        var slider = new Slider { Min = 1, Max = 100, WholeNumbers = true, Value = 58 };
        var hint = new UITextField("Your name");
        var typed = new UITextField("Your name");
        typed.Input.Text = "Isaura of the Lighthouse";

        Show(new Column(34, Align.Start)
        {
            Samples(("Check box", Checked(true)), ("", Checked(false)), ("With words", Checked(true, "Skip the scenes that I know")), ("Switch", Checked(true, asSwitch: true)), ("", Checked(false, asSwitch: true)), ("Slider", slider)),
            Samples(("Tabs in a panel", Tabs.Trough(pages)), ("Progress", Bar(15, 30)), ("Full", Bar(30, 30)), ("Just begun", Bar(1, 40))),
            Samples(("Side tabs", new Column(10, Align.Start) { right.Tabs }), ("Left edge", new Column(10) { left.Tabs }), ("Text field", hint), ("In use", typed), ("Scroll list", List())),
        }.At(60, 60));
        // The tap comes after the first picture, so that one has the field filled but untouched
        // and the next one has it in use.
        Host.Tap(typed);
        Keep("Text_field_in_use");
    }

    static UICheckBox Checked(bool on, string description = "", bool asSwitch = false)
    {
        var box = new UICheckBox(asSwitch);
        box.Init(on, description: description);
        return box;
    }

    /// <summary>
    /// Callers choose the cases by the share that is filled: 15 of 30 is half, 30 of 30 is full and
    /// 1 of 40 is 2.5%, the barely visible start.
    /// </summary>
    static UISlider Bar(ulong current, ulong max)
    {
        var bar = new UISlider();
        bar.Init(current, max);
        return bar;
    }

    static Node List()
    {
        var list = new ScrollList().Sized(420, 420);
        // The list gets its numbers, a way to make an empty row and a way to fill it, so a row has
        // no text until Init has run.
        list.Show(Enumerable.Range(1, 12), () => new SampleRow(), (row, number) => row.Init(number));
        return new Stack { list }.Padded(30).On(Shapes.Window);
    }

    sealed class SampleRow : ListRow
    {
        readonly Label title = new(Texts.RowTitle);

        public void Init(int number) => title.Text = $"Row {number}";

        protected override Node Layout() => title;
    }
}
