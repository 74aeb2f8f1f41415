using System.Numerics;
using SkiaSharp;

namespace Velmorin.Engine.Tests;

/// <summary>A figure as a node of the scene.</summary>
public sealed class FigureTests : IClassFixture<FigureKitFixture>, IDisposable
{
    readonly HeadlessHost host = new(pictureScale: .5f);
    readonly Figure figure;

    public FigureTests(FigureKitFixture fixture)
    {
        figure = new Figure(fixture.Kit.Find("kofi")!).AtBottom(0, 600, 850);
        host.Game.Root.Add(figure);
    }

    public void Dispose() => host.Dispose();

    [Fact]
    public void StandsWithItsFeetOnTheLowerEdgeAndTurnsRound()
    {
        var right = Drawn();
        Assert.InRange(right.Bottom, 538, 540);
        Assert.InRange(right.MidX, 470, 490);

        figure.Mirrored = true;
        var left = Drawn();
        Assert.InRange(left.Left + right.Right, 958, 962); // the other way round about the middle of the picture

        figure.Scale = new(-1, 1); // twice turned is not turned
        Assert.Equal(right, Drawn());
    }

    [Fact]
    public void ATallHatIsWholeOnALivingFigureAndOnAStillOne()
    {
        figure.Data = figure.Data!.Kit.Find("bastian");
        figure.AtBottom(0, 360, 510);
        var cheer = figure.Play("cheer", mix: 0);
        cheer.TrackTime = cheer.Duration * .45f;
        host.Step();
        var still = new Picture { Sprite = new Sprite("", figure.Data!.Picture(figure.Data.Kit.Stage, 510)) };
        using (var pixels = SKBitmap.FromImage(still.Sprite!.Image)) Assert.All(pixels.Pixels[..pixels.Width], pixel => Assert.Equal(0, pixel.Alpha));
        Assert.True(Drawn().Height > 510 * host.Game.PixelScale);

        host.Game.Root.Add(still.AtBottomLeft(100, 0));
        using var picture = host.Picture();
        Pictures.Keep(picture, "figures/tall-hat");
    }

    [Fact]
    public void AtRestNothingIsDrawnAnew()
    {
        host.Step();
        using (host.Picture()) host.Step(3);
        Assert.False(host.Game.NeedsDrawing);

        figure.Play("idle", loop: true);
        using (host.Picture()) host.Step(3);
        Assert.True(host.Game.NeedsDrawing);

        // Time goes on for somebody who can't be seen, but no frame is drawn for it.
        figure.Alpha = 0;
        using (host.Picture()) host.Step(3);
        using (host.Picture()) host.Step(3);
        Assert.True(figure.State!.Current!.TrackTime > .1f);
    }

    [Fact]
    public void WhoOnlyBreathesLooksAsIfPaintedWhole()
    {
        figure.Play("idle", loop: true, mix: 0);
        // Through a whole breath with its blink, and into other clothes.
        for (var moment = 0; moment < 24; moment++)
        {
            if (moment == 20) figure.State!.Colours = new FigureColours(SKColors.Red, SKColors.Blue, SKColors.Lime);
            host.Step(13);
            using var fromLayers = host.Picture();
            if (moment % 4 != 3) continue;
            (figure.Active, figure.Active) = (false, true); // forgets all that it has painted
            using var whole = host.Picture();
            using SKBitmap a = SKBitmap.FromImage(fromLayers), b = SKBitmap.FromImage(whole);
            var differing = a.Pixels.Zip(b.Pixels).Count(pair => Math.Abs(pair.First.Green - pair.Second.Green) > 100);
            Assert.InRange(differing, 0, 200);
        }
    }

    [Fact]
    public void ATintDarkensAndItsAlphaFades()
    {
        var before = Brightness();
        figure.Tint = new SKColor(64, 64, 64);
        Assert.InRange(Brightness() / before, .22, .28);
        figure.Tint = SKColors.White.WithAlpha(128);
        Assert.InRange(Brightness() / before, .47, .53);
    }

    [Fact]
    public void ItsMaterialDyesItWhileItHasAColourMap()
    {
        var material = figure.Material;
        material.SetColor("_GBeforeMin", SKColors.Black);
        material.SetColor("_GBeforeMax", SKColors.White);
        material.SetColor("_GAfterMin", SKColors.Red);
        material.SetColor("_GAfterMax", SKColors.Red);
        using (host.Picture()) Assert.Equal(default, figure.State!.Colours);

        using var map = figure.Data!.ColourMap(figure.Data.Kit.Portrait, 64);
        material.SetTexture("_ColorMap", map);
        using (host.Picture()) { }
        Assert.Equal(SKColors.Red, figure.State!.Colours.Outfit!.Value.Of(SKColors.Green));
        Assert.Null(figure.State.Colours.Hair);
    }

    [Fact]
    public void WithoutDataNobodyIsThere()
    {
        var run = figure.Play("wave");
        figure.Data = null;
        Assert.True(run.Over.IsSet);
        Assert.True(Drawn().IsEmpty);
        Assert.False(figure.HasAnimation("wave"));
        Assert.Throws<InvalidOperationException>(() => figure.Play("wave"));
    }

    [Fact]
    public void WhoeverStoodThereStaysUntilTheNextOneIsDrawn()
    {
        // Only there a picture takes its time.
        using var desktop = new HeadlessHost(.2f, usesWorkers: true);
        using var window = Images.NewSurface(384, 216);
        var somebody = new Figure(figure.Data!).AtBottom(0, 600, 850);
        desktop.Game.Root.Add(somebody);
        desktop.Window = window;
        desktop.Until(() => Somebody(desktop.Window) > 0);
        foreach (var next in new[] { "bastian", "yuna", "kofi" })
        {
            somebody.Data = figure.Data!.Kit.Find(next);
            Assert.True(somebody.ShowsTheOneBefore);
            do
            {
                desktop.Step();
                Assert.InRange(Somebody(desktop.Window), 1000, 10000);
            } while (somebody.ShowsTheOneBefore);
        }
        somebody.Data = null;
        desktop.Step();
        Assert.Equal(0, Somebody(desktop.Window));

        static int Somebody(SKSurface surface)
        {
            using var image = surface.Snapshot();
            using var bitmap = SKBitmap.FromImage(image);
            return bitmap.Pixels.Count(pixel => pixel.Green > 0);
        }
    }

    [Fact]
    public void TheBodyIsHitButNotTheAirBesideIt()
    {
        var shy = new Shy { Data = figure.Data }.AtBottom(0, 600, 850);
        host.Game.Root.Add(shy);
        host.Tap(new Vector2(690, 400));
        Assert.Equal(0, shy.Taps);
        host.Tap(new Vector2(960, 400));
        Assert.Equal(1, shy.Taps);
    }

    sealed class Shy : Figure
    {
        public int Taps { get; private set; }
        protected override PointerUse Uses => PointerUse.Click;
        protected override void PointerClicked(PointerEvent e) => Taps++;
    }

    double Brightness()
    {
        using var image = host.Picture();
        using var bitmap = SKBitmap.FromImage(image);
        return bitmap.Pixels.Average(p => p.Red + p.Green + p.Blue);
    }

    /// <summary>The pixels that aren't black.</summary>
    SKRectI Drawn()
    {
        using var image = host.Picture();
        using var bitmap = SKBitmap.FromImage(image);
        var pixels = bitmap.Pixels;
        var drawn = SKRectI.Empty;
        for (int i = 0; i < pixels.Length; i++)
        {
            if (pixels[i] == SKColors.Black) continue;
            var at = SKRectI.Create(i % bitmap.Width, i / bitmap.Width, 1, 1);
            drawn = drawn.IsEmpty ? at : SKRectI.Union(drawn, at);
        }
        return drawn;
    }
}
