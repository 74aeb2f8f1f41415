namespace Velmorin.Client.Tests;

public sealed class BlurTests : UiTest
{
    [Theory]
    [InlineData(1024, 512, false, 512, 256)]
    [InlineData(300, 200, false, 300, 200)]
    [InlineData(300, 200, true, 512, 512)]
    public void A_copy_keeps_its_shape_and_is_never_larger_unless_squares_are_wanted(int width, int height, bool squares, int copyWidth, int copyHeight)
    {
        var blur = new DualKawaseBlur(Game) { UseSquareTextureSize = squares };
        using var picture = Plain(width, height);
        using var copy = blur.GenerateBlur(picture)!;
        Assert.Equal(new SKSizeI(copyWidth, copyHeight), copy.Image.Info.Size);
    }

    [Fact]
    public void A_copy_that_is_handed_back_goes_and_a_picture_from_elsewhere_stays()
    {
        var blur = new DualKawaseBlur(Game);
        using var picture = Plain(64, 64);
        var first = blur.GenerateBlur(picture)!;
        var second = blur.GenerateBlur(picture, target: first)!;
        Assert.True(first.IsDisposed);
        using var third = blur.GenerateBlur(second, target: picture)!;
        Assert.False(picture.IsDisposed || second.IsDisposed);
        Assert.Null(blur.GenerateBlur(null, target: second));
        Assert.False(second.IsDisposed);
        second.Dispose();
    }

    [Fact]
    public void The_blurred_screen_hides_what_moves_behind_it_until_it_goes()
    {
        ControlServices.Of(Game).Blur = new DualKawaseBlur(Game);
        var behind = new Probe { Color = SKColors.Red }.Fill();
        var screen = new UIBlurredScreencap { Active = false };
        Game.Root.Add(behind);
        Game.Root.Add(screen);
        screen.Active = true;
        Host.StepSeconds(0.5);
        behind.Color = SKColors.Blue;
        behind.Drawn = 0;
        Assert.Equal((SKColors.Red, 0), (Middle(), behind.Drawn));
        screen.Alpha = 0.5f;
        Middle();
        Assert.Equal(1, behind.Drawn);
        screen.Active = false;
        Assert.Equal(SKColors.Blue, Middle());
    }

    [Fact]
    public void A_blurred_screen_looks_the_same_after_it_was_covered()
    {
        ControlServices.Of(Game).Blur = new DualKawaseBlur(Game);
        var behind = new Probe { Color = SKColors.Red }.Fill();
        var (lower, upper) = (new UIBlurredScreencap { Veil = SKColors.Black.WithAlpha(128), Active = false }, new UIBlurredScreencap { Active = false });
        foreach (var node in (Node[])[behind, lower, upper]) Game.Root.Add(node);
        lower.Active = true;
        Host.StepSeconds(0.5);
        var before = Middle();
        upper.Active = true;
        Host.StepSeconds(0.5);
        Middle();
        Host.StepSeconds(5);
        behind.Drawn = 0;
        upper.Active = false;
        Assert.Equal((before, 0), (Middle(), behind.Drawn));
        Host.StepSeconds(0.5);
        Assert.Equal((before, 0), (Middle(), behind.Drawn));
    }

    [Theory]
    [InlineData(0)]
    [InlineData(1)]
    public void A_veil_keeps_nothing_of_a_window_that_has_gone_or_of_what_flew_in_front(double secondsUntilItGoes)
    {
        ControlServices.Of(Game).Blur = new DualKawaseBlur(Game);
        var (ground, toast) = (new Probe { Color = SKColors.Blue }.Fill(), new Probe { Color = SKColors.Red }.Fill());
        ground.SetParent(Game.Root, 0);
        Game.Root.Add(toast);
        _ = Windows.Show<RedScene>();
        Host.StepSeconds(0.5);

        _ = Windows.Show<Veiled>();
        Host.StepSeconds(secondsUntilItGoes);
        Windows.Hide<RedScene>();
        Host.StepSeconds(1);

        (toast.Active, ground.Drawn) = (false, 0);
        Assert.Equal((new SKColor(0, 0, 127), 0), (Middle(), ground.Drawn));
    }

    SKColor Middle()
    {
        using var picture = Host.Picture();
        using var pixels = SKBitmap.FromImage(picture);
        return pixels.GetPixel(960, 540);
    }

    static Sprite Plain(int width, int height)
    {
        using var surface = Images.NewSurface(width, height);
        return new Sprite("plain", surface.Snapshot());
    }

    sealed class RedScene : UIWindowBase
    {
        protected override Node Layout() => new FullScreen { new Shape(new(Form.Rectangle, SKColors.Red)).Fill() };
    }

    sealed class Veiled : UIWindowBase
    {
        protected override Node Layout() => new FullScreen(veil: SKColors.Black.WithAlpha(128));
    }

    sealed class Probe : Node
    {
        public SKColor Color { get; set; }

        public int Drawn { get; set; }

        protected override void Draw(Canvas canvas)
        {
            Drawn++;
            canvas.Skia.DrawColor(Color);
        }
    }
}
