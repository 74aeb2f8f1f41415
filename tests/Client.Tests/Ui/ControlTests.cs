namespace Velmorin.Client.Tests;

/// <summary>A plain button for tests.</summary>
sealed class Probe : UIButton
{
    /// <summary>All texts that show, joined.</summary>
    public static string TextOf(Node node) =>
        string.Join('|', node.Tree().OfType<Label>().Where(l => l.ActiveInTree && l.Text.Length > 0).Select(l => l.Text));
}

public sealed class ControlTests : UiTest
{
    readonly List<string> log = [];

    T Put<T>(T node) where T : Node
    {
        Game.Root.Add(node.AtCenter());
        Host.Step();
        return node;
    }

    [Theory]
    [InlineData(385, 460, "385/460")]
    [InlineData(1806, 1810, "1806/1810")]
    [InlineData(1810, 1810, "1.81K/1.81K")]
    [InlineData(38_400, 3_000_000, "38.4K/3M")]
    public void What_is_not_complete_does_not_look_so(ulong amount, ulong whole, string text) => Assert.Equal(text, amount.OutOf(whole));

    [Fact]
    public void A_field_takes_what_is_typed_after_a_tap()
    {
        var field = Put(new UITextField("Your name", maxLength: 6));
        Host.Type("Bo");
        Host.Tap(field);
        Host.Type("Isaura!");
        Assert.Equal("Isaura", field.Input.Text);
    }

    [Fact]
    public void The_name_below_a_round_button_presses_it()
    {
        var ofEvent = new UIGoldCircleButtonWithText();
        ofEvent.Init("event", null, "A long name", false, null);
        foreach (var button in new[] { Buttons.Round("gift-fill", "A long name"), ofEvent })
        {
            Put(button).SetOnClickAction(() => log.Add("click"));
            Host.Tap(button.ToCanvas(new(button.Size.X / 2, -6)));
            button.Active = false;
        }
        Assert.Equal(["click", "click"], log);
    }

    [Fact]
    public void Tutorials_hear_a_click_before_the_button_does_the_newest_first()
    {
        ExpectError("No listener for UIButton");
        var button = Put(Buttons.Main("#yes"));
        button.AddClickTutorialTrigger("a", () => log.Add("a"));
        button.AddClickTutorialTrigger("b", () =>
        {
            log.Add("b");
            button.RemoveClickTutorialTrigger("b");
        });
        button.AddClickTutorialTrigger("a", () => log.Add("never"));
        button.SetOnClickAction(() => log.Add("click"));
        button.SetVisualState(UIButton.ButtonVisualState.Gray);
        Host.Tap(button);
        Host.Tap(button);
        Assert.Equal("b a click a click", string.Join(' ', log));
        button.RemoveAllListeners();
        Host.Tap(button);
        Assert.Equal("b a click a click a", string.Join(' ', log));
    }

    [Fact]
    public void A_capsule_without_a_plus_leaves_room_behind_its_amount()
    {
        var capsule = Put(new ResourceCapsule("i_resource_gold") { Amount = "999.99 trillion" });
        var amount = capsule.Find("amount")!;
        capsule.LayoutNow();
        Assert.InRange(capsule.ToCanvas(capsule.Size).X - amount.ToCanvas(amount.Size).X, 20, 30);
    }

    [Fact]
    public void Errors_of_a_click_that_takes_its_time_are_not_lost()
    {
        ExpectError("too late");
        var button = Put(Buttons.Main("#yes"));
        button.SetOnClickAction(async () =>
        {
            await Game.Frame.Delay(0.1);
            throw new IOException("too late");
        });
        Host.Tap(button);
        Assert.Throws<AggregateException>(() => Host.StepSeconds(0.2));
    }

    [Theory]
    [InlineData(0, false)]
    [InlineData(0, true)]
    [InlineData(1, true)]
    public void A_held_button_repeats_until_the_pointer_leaves_or_something_covers_it(int finger, bool covered)
    {
        var button = Put(Buttons.Main("#yes"));
        button.SetOnHoldAction(() => log.Add("again"), 0.5f);
        Game.Input.PointerPressed(new(960, 540), finger);
        Host.StepSeconds(1.6);
        Assert.Equal(["again", "again", "again"], log);
        if (covered) Put(new Node { TakesPointer = true }.Sized(500, 500));
        else Game.Input.PointerMoved(new(10, 10), finger);
        Host.StepSeconds(1);
        Assert.Equal(3, log.Count);
    }

    public static TheoryData<Action<UIButton>, string> Prices => new()
    {
        { b => b.InitWithPrice(5, 10), "<color=#ff5555>5</color>/10|Old" },
        { b => b.InitWithPrice(10, 10, null, "Go"), "<color=#37e3a4>10</color>/10|Go" },
        { b => b.InitCenteredPrice(5, 1500), "<color=#ff5555>1.5K</color>" },
        { b => b.InitCenteredPrice(1500, 1500), "1.5K" },
        { b => b.InitCenteredPrice(0, 4.99m, "i_resource_real"), "4.99" },
        { b => b.InitCenteredCountAndPrice(5, 10), "<color=#ff5555>5/10</color>" },
        { b => b.InitCenteredCountAndPrice(5, 10, "i_resource_quillora_coin"), "5/10" },
        { b => b.InitCenteredTextWithIcon("free", "i_resource_gold"), "free" },
    };

    [Theory]
    [MemberData(nameof(Prices), DisableDiscoveryEnumeration = true)]
    public void Prices_show_what_is_missing(Action<UIButton> init, string text)
    {
        var button = Put(Buttons.Main("Old"));
        init(button);
        Assert.Equal(text, Probe.TextOf(button));
    }

    [Fact]
    public void A_check_box_flips_unless_it_is_locked()
    {
        var box = Put(new UICheckBox());
        box.Init(true, onClick: on => log.Add($"click {on}"));
        Host.Tap(box);
        box.Init(box.State, canClick: false, onLocked: on => log.Add($"locked {on}"));
        Host.Tap(box);
        Assert.Equal(["click False", "locked False"], log);
        Assert.False(box.State);
    }

    [Fact]
    public void One_tab_is_lit()
    {
        var tabs = new TabGroup(Tabs.InPanel(3, "a"), Tabs.InPanel(7, "b"));
        Put(Tabs.Trough(tabs));
        tabs.Init(type => log.Add($"{type}"));
        tabs.Select(3, instant: true);
        Host.Tap(tabs.Tabs[1]);
        Assert.Equal(["3", "7"], log);
        Assert.Equal(["off", "on"], tabs.Tabs.Select(t => t.ActiveStateChanger.CurrentState));
    }

    [Fact]
    public void A_slider_follows_the_finger_in_whole_steps()
    {
        var slider = Put(new Slider { Min = 1, Max = 5, WholeNumbers = true }.Sized(448, 64));
        slider.Changed += value => log.Add($"{value}");
        slider.SetSilently(9);
        Assert.Equal(5, slider.Value);
        Host.Drag(new(960, 540), new(960 + 110, 540));
        Host.Drag(new(960 + 110, 540), new(0, 540), frames: 40);
        Assert.Equal("3 4 3 2 1", string.Join(' ', log));
    }

    [Theory]
    [InlineData(15, 30, 0.5f, "15/30")]
    [InlineData(30, 30, 1f, "30/30")]
    [InlineData(0, 0, 0f, "0/0")]
    public void A_bar_shows_its_share(int current, int max, float ratio, string text)
    {
        var bar = Put(new UISlider());
        bar.Init((ulong)current, (ulong)max);
        Assert.Equal((ratio, text), (bar.GetRatio, Probe.TextOf(bar)));
    }

    [Fact]
    public void A_scroll_bar_is_dragged_and_clicked()
    {
        var list = Put(new ScrollList().Sized(400, 300));
        list.Add(Enumerable.Range(0, 30).Select(_ => new Node { Height = 50 }));
        Host.Step();
        var bar = list.Find<ScrollBar>()!;
        Vector2 At(float share) => bar.ToCanvas(bar.Size * new Vector2(0.4f, 1 - share));

        Host.Drag(At(0.05f), At(0.45f));
        Assert.InRange(list.View.VerticalPosition, 0.45f, 0.55f);
        Host.Tap(At(0.99f));
        Assert.Equal(0, list.View.VerticalPosition);
        Game.Input.WheelTurned(At(0.5f), 100);
        Host.StepSeconds(0.5);
        Assert.Equal(1, list.View.VerticalPosition);
    }

    [Theory]
    [InlineData(4, 400)]
    [InlineData(40, 364)]
    public void Rows_are_as_wide_as_their_list_unless_a_bar_stands_beside_them(int count, float width)
    {
        var rows = Put(new ScrollList().Sized(400, 300));
        var cells = Put(new ScrollList(new Grid(175, 50, gap: 14, columns: 2)).Sized(400, 300));
        foreach (var list in new[] { rows, cells }) list.Add(Enumerable.Range(0, count).Select(_ => new Node { Height = 50 }));
        Host.Step();
        Assert.Equal((width, (width - 14) / 2), (rows.Rows.Children[0].Size.X, cells.Rows.Children[1].Size.X));
        Assert.Equal(rows.ToCanvas(Vector2.Zero).X, rows.Rows.Children[0].ToCanvas(Vector2.Zero).X);
    }

    [Fact]
    public void Rows_are_used_again()
    {
        var list = Put(new ScrollList().Sized(400, 300));
        void Show(params string[] items) => list.Show(items, () => new Label(Texts.Body), (row, item) => row.Text = item);
        Show("a", "b", "c");
        Show("x");
        Assert.Equal("x", Probe.TextOf(list));
        Show("x", "y");
        Assert.Equal(("x|y", 3), (Probe.TextOf(list), list.Rows.Children.Count));
    }

    [Fact]
    public void A_house_is_pressed_where_it_is_solid()
    {
        using var surface = Images.NewSurface(20, 10);
        surface.Canvas.Clear();
        surface.Canvas.DrawRect(0, 0, 10, 10, new SKPaint { Color = SKColors.White });
        using var leftHalf = new Sprite("house", surface.Snapshot());
        var clicks = 0;
        var house = Put(new UIButton { OnlyContentIsPressed = true }.Sized(200, 100));
        house.Add(new Picture { Sprite = leftHalf, HitOpacity = Picture.Solid }.Fill());
        house.SetOnClickAction(() => clicks++);

        Host.Tap(house.ToCanvas(new(150, 50)));
        Assert.Equal(0, clicks);
        Host.Tap(house.ToCanvas(new(50, 50)));
        Assert.Equal(1, clicks);
    }

    /// <summary>A map of 1000 x 800 in a view of 400 x 400; places count from the map's upper left corner.</summary>
    [Theory]
    [InlineData(500, 400, 0.5f, 0.5f)]
    [InlineData(350, 200, 0.25f, 1)]
    [InlineData(10, 790, 0, 0)]
    public void A_place_on_a_map_comes_to_the_middle(int x, int y, float across, float up)
    {
        var place = new Node().At(x - 5, y - 5, 10, 10);
        var view = Put(new ScrollView { Horizontal = true }.Sized(400, 400));
        view.Add(new Node { place }.Sized(1000, 800));

        Assert.Equal(new(across, up), view.GetNormalizedPositionToCenter(place));
        view.HorizontalPosition = 1;
        Assert.Equal(new(across, up), view.GetNormalizedPositionToCenter(place));
    }

    [Fact]
    public void A_background_drifts_to_and_fro_while_it_is_shown()
    {
        var sea = Put(new StageBackgroundFloat());
        Host.StepSeconds(6);
        Assert.Equal(10, sea.Position.X, 0.1f);
        Host.StepSeconds(9);
        Assert.Equal((0, 25), (MathF.Round(sea.Position.X), MathF.Round(MathF.Abs(sea.Position.Y))));
        sea.Active = false;
        var there = sea.Position;
        Host.StepSeconds(1);
        Assert.Equal(there, sea.Position);
    }
}
