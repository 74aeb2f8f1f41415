namespace Velmorin.Client.Tests;

public sealed class EffectTests : UiTest
{
    FlyText FlyText => Service<FlyText>();

    [Fact]
    public void Floating_texts_begin_a_tenth_of_the_rise_apart()
    {
        var slow = new Motion(1, Ease.Linear);
        FlyText.Show("one", rise: slow);
        Host.PassTime(TimeSpan.FromSeconds(0.05));
        FlyText.Show("too soon", rise: slow);
        Assert.Single(Texts());
        Host.PassTime(TimeSpan.FromSeconds(0.05));
        FlyText.Show("two", rise: slow);
        Assert.Equal(2, Texts().Count);
    }

    [Fact]
    public void A_floating_text_rises_from_below_its_place_and_goes_back_to_its_pool()
    {
        FlyText.Show("+5", moveY: 200, startOffset: new(30, 0), rise: new(0.5f, Ease.Linear));
        var view = Texts().Single();
        Assert.Equal(new Vector2(30, -10), view.Position);
        Host.StepSeconds(0.45);
        Assert.InRange(view.Position.Y, 160, 180);
        Host.StepSeconds(0.1);
        Assert.Equal(190, view.Position.Y);
        Assert.False(view.Active);
        FlyText.Show("again");
        Assert.Same(view, Texts().Single());
    }

    [Fact]
    public void Gains_of_one_thing_add_up_while_they_can_be_read()
    {
        FlyText.ShowGain("Fame", 2, "");
        Host.StepSeconds(0.3);
        FlyText.ShowGain("Gold", 7, "");
        Host.StepSeconds(0.5);
        FlyText.ShowGain("Fame", 3, "");
        Host.StepSeconds(0.5);
        Assert.Equal("+5 Fame", Assert.Single(Texts()).Find<Label>()!.Text);
        Host.StepSeconds(1);
        FlyText.ShowGain("Fame", 1, "");
        Assert.Equal("+1 Fame", Assert.Single(Texts()).Find<Label>()!.Text);
    }

    [Theory]
    [InlineData(-900)]
    [InlineData(900)]
    public void A_floating_text_at_the_edge_is_whole(float aside)
    {
        FlyText.Show("+2 Plan de construction", startOffset: new(aside, 0));
        Assert.Empty(WindowChecks.Faults(FlyText));
    }

    /// <summary>Places from the upper left corner, and how far the arrow is turned from pointing down.</summary>
    [Theory]
    [InlineData("free above", 900, 500, 120, 120, 880, 700, 0)]
    [InlineData("a word above", 900, 500, 120, 120, 880, 380, 180)]
    [InlineData("at the upper edge, a word below", 900, 4, 120, 120, 880, 250, -135)]
    [InlineData("a wide button, a word over its end", 1400, 960, 500, 90, 1700, 880, 90)]
    public void The_pointers_arrow_hides_no_word(string where, float left, float top, float width, float height, float wordLeft, float wordTop, float angle)
    {
        var window = Host.Run(() => Windows.Show<Simple>());
        var button = new Node().At(left, top, width, height);
        var word = new Label(Velmorin.Client.Ui.Texts.RowTitle, "237/60").At(wordLeft, wordTop, 120, 40);
        var pointer = new PointerView();
        window.Add(button, word, new Node { pointer }.Fill());
        Host.Step();

        pointer.PointAt(button);
        Host.StepSeconds(0.5);

        var arrow = pointer.Find<Picture>()!;
        Assert.Equal((where, angle), (where, arrow.Rotation));
        Assert.DoesNotContain(word.Corners().Append(word.ToCanvas(word.Size / 2)), arrow.Contains);
    }

    [Fact]
    public void The_pointers_arrow_leaves_the_way_out_free()
    {
        var window = Host.Run(() => Windows.Show<Simple>());
        var (button, back) = (new Node().At(900, 500, 120, 120), Buttons.Back().At(918, 380));
        var pointer = new PointerView();
        // A tap beside it would close the window too.
        window.Add(new UIButton().HidesWindow().Fill(), button, back, new Node { pointer }.Fill());
        Host.Step();

        pointer.PointAt(button);
        Host.StepSeconds(0.5);
        Assert.Equal(180, pointer.Find<Picture>()!.Rotation);
    }

    [Fact]
    public void Among_tiles_the_pointers_arrow_can_mean_only_one()
    {
        var window = Host.Run(() => Windows.Show<Simple>());
        var tiles = (from left in new[] { 900, 1106 } from top in new[] { 300, 500, 700 } select Tile(left, top)).ToList();
        var pointer = new PointerView();
        tiles.ForEach(tile => window.Add(tile));
        window.Add(new Node { pointer }.Fill());
        Host.Step();

        pointer.PointAt(tiles[1]);
        Host.StepSeconds(0.5);
        Assert.Equal(90, pointer.Find<Picture>()!.Rotation);

        static Node Tile(float left, float top) => new UIButton { new Label(Velmorin.Client.Ui.Texts.RowTitle, "Letters").At(20, 130, 140, 40) }.At(left, top, 176, 176);
    }

    [Fact]
    public void The_pointers_arrow_keeps_off_the_tabs_though_words_are_all_around()
    {
        var window = Host.Run(() => Windows.Show<Simple>());
        var sign = new Node().At(1326, 804, 108, 108);
        var title = new Label(Velmorin.Client.Ui.Texts.RowTitle, "Build the Market").At(1454, 820, 300, 40);
        var houseAbove = new Label(Velmorin.Client.Ui.Texts.RowTitle, "Pirate restaurant").At(1280, 700, 240, 40);
        var pointer = new PointerView();
        var houseBeside = new Label(Velmorin.Client.Ui.Texts.RowTitle, "Fish farm").At(1180, 840, 130, 40);
        window.Add(sign, title, houseAbove, houseBeside, new MainTabBar(), new Node { pointer }.Fill());
        Host.Step();

        pointer.PointAt(sign);
        Host.StepSeconds(0.5);

        Assert.All(pointer.Find<Picture>()!.Corners(), corner => Assert.True(corner.Y >= MainTabBar.BarHeight, $"{corner}"));
    }

    [Theory]
    [InlineData("Upgrade", 1730, true)]
    [InlineData("Einstellen", 1790, false)]
    public void The_pointers_rings_leave_a_wide_buttons_word_free(string text, float wordRight, bool hasDot)
    {
        var window = Host.Run(() => Windows.Show<Simple>());
        var button = new Node().At(1380, 760, 440, 80);
        var word = new Label(Velmorin.Client.Ui.Texts.RowTitle.InMiddle(), text).At(wordRight - 120, 780, 120, 40);
        var pointer = new PointerView();
        window.Add(button, word, new NotificationDot { Active = hasDot }.At(1790, 754), new Node { pointer }.Fill());
        Host.Step();

        pointer.PointAt(button);
        Host.StepSeconds(0.5);

        var widest = pointer.Find<Ring>()!.Parent!.Children.Max(ring => ring.ToCanvas(ring.Size / 2).X - ring.ToCanvas(default).X);
        Assert.InRange(widest, 1, Math.Max(24, pointer.ToCanvas(default).X - word.ToCanvas(word.Size).X));
    }

    [Fact]
    public void The_pointer_fades_with_the_screen_of_its_thing()
    {
        var window = Host.Run(() => Windows.Show<Simple>());
        var button = new Node().At(900, 500, 120, 120);
        var screen = new Node { button }.Fill();
        var pointer = new PointerView();
        window.Add(screen, new Node { pointer }.Fill());
        pointer.PointAt(button);
        Host.StepSeconds(0.5);
        Assert.Equal(1, pointer.Alpha);

        screen.Alpha = 0.3f;
        Host.Step();

        Assert.Equal(0.3f, pointer.Alpha);
    }

    [Fact]
    public void An_answer_takes_the_place_of_the_last_and_stays_until_it_is_read()
    {
        FlyText.Answer("No");
        FlyText.Answer("Linh waits with the gift of your second day in town.");
        Host.StepSeconds(2.5);
        Assert.Equal(1, Assert.Single(Texts()).Alpha);
        Assert.Empty(WindowChecks.Faults(FlyText));
        Host.StepSeconds(3);
        Assert.Empty(Texts());
    }

    [Fact]
    public void A_floating_text_leaves_the_focus_where_it_is()
    {
        var window = Host.Run(() => Windows.Show<Simple>());
        FlyText.Show("+5");
        Host.Run(() => Windows.Show<Other>());
        Windows.Hide<Other>();
        Host.StepSeconds(0.5);
        Assert.Equal(2, window.Focused);
    }

    [Fact]
    public void Of_several_fades_the_last_one_counts()
    {
        var panel = new Node { Alpha = 0, Active = false };
        Game.Root.Add(panel);
        var fading = new FadeableUI(panel);
        var show = fading.ToggleVisibility(true, delay: 0.2);
        Host.StepSeconds(0.1);
        var hide = fading.ToggleVisibility(false, duration: 0);
        Assert.True(show.IsCanceled && hide.IsCompletedSuccessfully);
        Host.StepSeconds(0.5);
        Assert.False(panel.Active);

        Game.Root.Life.Start(() => fading.ToggleVisibility(true));
        Host.StepSeconds(0.05);
        Assert.True(panel.Active && panel.Alpha is > 0 and < 1);
        Game.Root.Life.Start(() => fading.ToggleVisibility(false));
        Assert.False(panel.Interactable);
        Host.StepSeconds(0.2);
        Assert.False(panel.Active);
    }

    [Fact]
    public void An_entrance_always_ends_at_the_first_place()
    {
        var row = new Node().AtCenter(10, 20);
        Game.Root.Add(row);
        var entrance = new AnimateComponent(row) { CanvasGroup = row };
        entrance.Animate();
        Assert.Equal((new Vector2(10, -180), 0f), (row.Position, row.Alpha));
        Host.StepSeconds(0.2);
        entrance.Animate();
        Host.StepSeconds(0.5);
        Assert.Equal((new Vector2(10, 20), 1f), (row.Position, row.Alpha));
    }

    [Theory]
    [InlineData(0, 0, true)]
    [InlineData(50, 0, true)]
    [InlineData(0, 49, false)]
    [InlineData(25, 43.3f, true)]
    [InlineData(40, 30, false)]
    public void A_hexagon_takes_the_pointer_up_to_its_edges(float x, float y, bool hits)
    {
        var hexagon = new HexRaycastGraphic().AtCenter(0, 0, 100, 100);
        hexagon.Setup([.. Enumerable.Range(0, 6).Select(i => new Vector2(MathF.Cos(i * MathF.PI / 3), MathF.Sin(i * MathF.PI / 3)) * 50)]);
        Game.Root.Add(hexagon);
        Assert.Equal(hits ? hexagon : null, Game.Input.Hit(Game.Root.Size / 2 + new Vector2(x, y)));
    }

    [Theory]
    [InlineData(SkewReference.Bottom, 60, 50)]
    [InlineData(SkewReference.Top, 50, 40)]
    [InlineData(SkewReference.Center, 55, 45)]
    public void A_slanted_picture_leans_around_its_reference(SkewReference reference, int top, int bottom)
    {
        using var surface = Images.NewSurface(4, 4);
        surface.Canvas.Clear(SKColors.White);
        using var white = new Sprite("white", surface.Snapshot());
        Game.Root.Add(new SkewedImage { PreserveAspect = false, Sprite = white, ShearAmount = 10, Reference = reference }.At(50, 0, 100, 100));
        using var picture = Host.Picture();
        using var pixels = SKBitmap.FromImage(picture);
        Assert.Equal((top, bottom), (FirstWhite(0), FirstWhite(99)));

        int FirstWhite(int y) => Enumerable.Range(0, 200).First(x => pixels.GetPixel(x, y).Red > 120);
    }

    [Fact]
    public void A_refill_uses_the_shown_views_again_and_gives_back_the_rest()
    {
        var list = new Column();
        Game.Root.Add(list);
        var pool = Service<Pools>().GetPool<FlyTextView>();
        List<FlyTextView> shown = [];
        Fill(3);
        FlyTextView[] before = [.. shown];
        Fill(1);
        Assert.Equal(before[..1], shown);
        Assert.False(before[2].ActiveInTree);
        Fill(2);
        Assert.Contains(shown[1], before);
        Assert.Equal(shown, list.Children);

        void Fill(int count)
        {
            var binder = pool.Bind(shown, list);
            for (var i = 0; i < count; i++) binder.Get();
            binder.Trim();
        }
    }

    [Fact]
    public void A_bar_slides_to_its_new_length_and_a_new_value_ends_that()
    {
        var bar = new UISlider();
        Game.Root.Add(bar);
        bar.Init(0, 4, "");
        var sliding = bar.SlideTo(4, 4, "4/4");
        Host.StepSeconds(0.1);
        Assert.InRange(Length(), 0.2f, 0.9f);
        bar.Init(1, 4, "");
        Host.StepSeconds(0.5);
        Assert.Equal((0.25f, false), (Length(), sliding.IsRunning));

        // The bar is a full one that is pushed out to the left.
        float Length() => 1 + bar.Children[1].Children[0].Position.X / bar.Size.X;
    }

    [Fact]
    public void A_pooled_view_is_active_before_it_is_filled_and_lets_go_before_it_is_switched_off()
    {
        var log = new List<string>();
        var pool = Service<Pools>().GetPool(() => new Pooled(log));
        var view = pool.Get();
        log.Add(view.Active ? "active" : "idle");
        view.SetParent(Game.Root);
        pool.Release(view);
        Assert.Equal(["active", "enabled", "disposed", "disabled"], log);
        // What went with its window is no longer there to be used.
        view.DestroyNow();
        pool.Release(view);
        Assert.NotSame(view, pool.Get());
    }

    sealed class Pooled(List<string> log) : Node, IDisposable
    {
        protected override void OnEnabled() => log.Add("enabled");

        protected override void OnDisabled() => log.Add("disabled");

        public void Dispose() => log.Add("disposed");
    }

    List<FlyTextView> Texts() => [.. FlyText.Children.OfType<FlyTextView>()];

    class Simple : UIWindowBase
    {
        public int Focused { get; private set; }

        protected override void OnFocus() => Focused++;
    }

    sealed class Other : Simple;
}
