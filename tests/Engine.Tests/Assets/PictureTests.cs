/*
 * Tests how a Picture gets its sprite, in which size, and when it gives it back. The host draws at
 * a quarter of the canvas's scale, so the expected pixels are a fourth of the drawn width. The
 * constructor puts an obstacle into the host's own AssetStore: an address with an entry in gates
 * waits for its SetResult, others load at once. OpenHandles then tells whether a picture holds on
 * to more than it shows.
 */
using SkiaSharp;

namespace Velmorin.Engine.Tests;

public sealed class PictureTests : IDisposable
{
    readonly HeadlessHost host = new(0.25f);
    readonly Dictionary<string, TaskCompletionSource> gates = [];
    readonly AssetStore assets;

    public PictureTests()
    {
        assets = (AssetStore)host.Game.Assets;
        assets.Obstacle = address => gates.TryGetValue(address, out var gate) ? gate.Task : Task.CompletedTask;
    }

    public void Dispose() => host.Dispose();

    [Fact]
    public void A_person_on_a_card_is_drawn_in_the_pixels_of_the_window()
    {
        // 480 units at a scale of 1/4 are 120 pixels.
        var picture = new Picture("i_osric_big") { DrawnWidth = 480 };
        host.Game.Root.Add(picture);
        Assert.Equal(("i_osric_big", 120, 170), (picture.Sprite!.Name, picture.Sprite.Image.Width, picture.Sprite.Image.Height));

        // While the window's edge is being dragged, it stays as it is.
        host.Step();
        // The scale doubles to 1/2, so 240 pixels are due, but only once the size of the window
        // has been still for a while: 0.1 seconds are too short, a further 0.4 are enough.
        host.Game.SetView(Game.CanvasSize / 2);
        Assert.Equal(120, WidthAfter(0.1));
        Assert.Equal(240, WidthAfter(0.4));
        // A new width of the picture itself does not wait like that: 300 × 1/2 = 150 with no time
        // passed.
        picture.DrawnWidth = 300;
        Assert.Equal(150, WidthAfter(0));

        // Lets the time pass, then draws and steps once more, so that a new size has had both a
        // drawing and a step before it is measured.
        int WidthAfter(double seconds)
        {
            host.StepSeconds(seconds);
            host.Picture().Dispose();
            host.Step();
            return picture.Sprite!.Image.Width;
        }
    }

    [Theory]
    [InlineData("i_osric_small", 100)]
    [InlineData("i_wardrobe_hair1", 100)]
    [InlineData("scene-deck", 100)]
    [InlineData("gems", 100)]
    [InlineData("i_income", 100)]
    // One that is laid over another keeps its size, or it would no longer fit.
    [InlineData("i_red_type_8", 160)]
    public void Each_kind_of_picture_is_only_as_large_as_it_is_drawn(string address, int width)
    {
        // 400 units at 1/4 make the 100 pixels that most cases expect.
        var picture = new Picture(address) { DrawnWidth = 400 };
        host.Game.Root.Add(picture);
        Assert.Equal(width, picture.Sprite!.Image.Width);
    }

    [Fact]
    public void Sweeping_all_frees_at_once_what_no_longer_shows()
    {
        var (gone, shown) = (new Picture("gold"), new Picture("gems"));
        host.Game.Root.Add(gone, shown);
        // Taken beforehand, because the picture gives up its sprite when it is switched off.
        var spare = gone.Sprite!;
        // Both pictures still show at this point. The sweep must therefore also reach a sprite
        // that is let go shortly after it, without touching the one in use.
        host.Game.SweepAll();
        gone.Active = false;
        host.Step();
        Assert.Equal((true, false), (spare.IsDisposed, shown.Sprite!.IsDisposed));
    }

    [Fact]
    public void The_latest_address_wins_and_the_old_picture_stays_until_then()
    {
        var picture = new Picture("gold");
        host.Game.Root.Add(picture);
        Assert.Equal("gold", picture.Sprite!.Name);

        // Gates must stand before the address is set, or the load would be over at once.
        gates["gems"] = new();
        gates["energy"] = new();
        picture.Address = "gems";
        picture.Address = "energy";
        Assert.Equal("gold", picture.Sprite!.Name);
        // The latest choice arrives first and the outdated one after it, which is the order in
        // which a late arrival could overwrite the right picture. The single open handle shows
        // that "gold" and "gems" were both given back.
        gates["energy"].SetResult();
        gates["gems"].SetResult();
        Assert.Equal("energy", picture.Sprite!.Name);
        Assert.Equal(1, assets.OpenHandles);

        picture.Active = false;
        Assert.Equal((0, null), (assets.OpenHandles, picture.Sprite));
        // The gate of "energy" is already open, so the picture is back as soon as it is active.
        picture.Active = true;
        Assert.Equal("energy", picture.Sprite!.Name);
        picture.Address = "";
        Assert.Equal((0, null), (assets.OpenHandles, picture.Sprite));
    }

    [Fact]
    public void A_picture_that_went_away_while_loading_shows_nothing_and_holds_nothing()
    {
        gates["gold"] = new();
        var picture = new Picture("gold");
        host.Game.Root.Add(picture);
        picture.Active = false;
        // The load ends only after the picture has gone, so its result must be neither shown nor
        // held.
        gates["gold"].SetResult();
        Assert.Equal((0, null), (assets.OpenHandles, picture.Sprite));
    }

    [Fact]
    public void An_unknown_address_is_reported_and_changes_nothing()
    {
        // Lets the host collect the error in Errors, so the test can look at it.
        host.ThrowsErrors = false;
        var picture = new Picture("gold");
        host.Game.Root.Add(picture);
        picture.Address = "no such thing";
        Assert.IsType<UnknownAddressException>(Assert.Single(host.Errors));
        Assert.Equal("gold", picture.Sprite!.Name);
        Assert.Equal(1, assets.OpenHandles);
    }

    /// <summary>A white square of 40 in the middle of a 100 x 40 node on 1/4 scale; points count from the node's upper left corner.</summary>
    [Theory]
    [InlineData(50, 20, 255, 0, 0)]
    [InlineData(10, 20, 0, 0, 0)]
    [InlineData(10, 20, 255, 0, 0, false)]
    [InlineData(60, 20, 0, 0, 0, true, 0.5f, FillFrom.Left)]
    [InlineData(50, 10, 0, 0, 0, true, 0.5f, FillFrom.Bottom)]
    [InlineData(62, 20, 255, 0, 0, true, 0.5f, FillFrom.Top)]
    [InlineData(38, 20, 0, 0, 0, true, 0.5f, FillFrom.Top)]
    public void It_is_fitted_tinted_and_filled(int x, int y, byte r, byte g, byte b, bool aspect = true, float fill = 1, FillFrom from = FillFrom.Left)
    {
        // The square is as high as the node, so with its proportions kept it covers x from 30 to
        // 70, and x = 10 stays black. Filled by half, Left ends at x = 50 and Bottom begins at y =
        // 20. Top is a clockwise turn: at half it shows x = 62 and hides x = 38, both at the same
        // height.
        using var surface = SKSurface.Create(new SKImageInfo(40, 40, SKColorType.Bgra8888, SKAlphaType.Premul));
        surface.Canvas.Clear(SKColors.White);
        using var white = new Sprite("white", surface.Snapshot());
        var picture = new Picture
        {
            Sprite = white,
            Tint = SKColors.Red,
            PreserveAspect = aspect,
            FillAmount = fill,
            FillFrom = from,
        }.At(0, 0, 100, 40);
        host.Game.Root.Add(picture);
        // The first drawing comes from a copy in the right size and colour, that of a growing picture from the sprite itself.
        for (var drawing = 0; drawing < 2; drawing++, picture.At(0, 0, 104, 48))
        {
            using var image = host.Picture();
            using var pixels = image.PeekPixels();
            // Points are in canvas units, hence the division by 4. In the second round the node is
            // 104 × 48 and the square spans 28 to 76, which leaves the expected colour of every
            // point as it was.
            Assert.Equal(new SKColor(r, g, b), pixels.GetPixelColor(x / 4, y / 4));
        }
    }
}
