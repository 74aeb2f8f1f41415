using SkiaSharp;

namespace Velmorin.Engine.Tests;

public class FigureStateTests(FigureKitFixture fixture) : IClassFixture<FigureKitFixture>
{
    const float Frame = 1 / 60f;

    readonly FigureKit kit = fixture.Kit;
    readonly FigureState figure = new(fixture.Kit.Find("noemi")!);

    [Fact]
    public void ARunIsOverAtTheEndOfItsPassOrWhenAnotherTakesItsPlace()
    {
        var heard = new List<string>();
        Note(figure.Play("wave"), "wave");
        Note(figure.Queue("nod"), "nod");
        Note(figure.Queue("idle", loop: true), "idle");

        Pass(figure.Current!.Duration - Frame);
        Assert.Empty(heard);
        Pass(2 * Frame);
        Assert.Equal(["wave"], heard);
        Assert.Equal("nod", figure.Current!.Animation);

        Note(figure.Play("cheer"), "cheer");
        Assert.Equal(["wave", "nod", "idle"], heard); // cut short, and never played
        figure.ClearTracks();
        Assert.Equal(["wave", "nod", "idle", "cheer"], heard);
        Assert.Null(figure.Current);

        async void Note(FigureRun run, string name)
        {
            await run.Over;
            heard.Add(name);
        }
    }

    [Fact]
    public void TheCupIsOnTheTableOrInHerHand()
    {
        var heroine = new FigureState(kit.Find("heroine with seat/bench")!);
        Assert.True(StripeIsOnTheTable());
        var tea = heroine.Play("tea", mix: 0);
        tea.TrackTime = tea.Duration / 2;
        heroine.Update(0);
        Assert.False(StripeIsOnTheTable());

        bool StripeIsOnTheTable()
        {
            using var picture = new SKBitmap(720, 1020);
            using (var canvas = new SKCanvas(picture)) heroine.Draw(canvas, SKMatrix.CreateTranslation(-kit.Stage.Left, -kit.Stage.Top));
            var color = picture.GetPixel(497, 659);
            return color.Red - color.Blue > 80;
        }
    }

    [Fact]
    public void WhoeverHearsTheEndMayPlaySomethingElse()
    {
        figure.Play("nod").Completed += () => figure.Play("cheer");
        figure.Queue("idle", loop: true);
        Pass(1.3f);
        Assert.Equal("cheer", figure.Current!.Animation);
        Pass(5);
        Assert.Equal("cheer", figure.Current!.Animation);
    }

    [Fact]
    public void ALoopCompletesEachPassAndAGestureInALoopIsMadeOnce()
    {
        int passes = 0;
        figure.Play("idle_happy", loop: true).Completed += () => passes++;
        Pass(9.1f);
        Assert.Equal(3, passes);

        passes = 0;
        var wave = figure.Play("wave", loop: true);
        wave.Completed += () => passes++;
        Pass(10);
        Assert.Equal(1, passes);
        int version = figure.Version;
        Pass(.1f);
        Assert.NotEqual(version, figure.Version); // she stands and breathes

        figure.Queue("nod");
        Pass(2 * Frame);
        Assert.Equal("nod", figure.Current!.Animation);
    }

    [Fact]
    public void AQueuedAnimationWithADelayCountsFromTheStartOfTheOneBefore()
    {
        figure.Play("idle", loop: true);
        figure.Queue("nod", delay: 1);
        Pass(.95f);
        Assert.Equal("idle", figure.Current!.Animation);
        Pass(.1f);
        Assert.Equal("nod", figure.Current!.Animation);
    }

    [Theory]
    [InlineData("explode")]
    [InlineData("")]
    public void AnUnknownAnimationIsAnArgumentErrorAndChangesNothing(string name)
    {
        var run = figure.Play("wave");
        Assert.False(figure.Data.HasAnimation(name));
        Assert.Throws<ArgumentException>(() => figure.Play(name));
        Assert.Throws<ArgumentException>(() => figure.Queue(name));
        Assert.Same(run, figure.Current);
        Assert.False(run.Over.IsSet);
    }

    [Fact]
    public void AFrozenFigureShowsTheMomentThatItIsSetTo()
    {
        figure.Play("cheer");
        figure.TimeScale = 0;
        figure.Update(0);
        var start = Picture(figure);
        int version = figure.Version;
        Pass(1);
        Assert.Equal(version, figure.Version);

        figure.Current!.TrackTime = figure.Current.Duration / 2;
        figure.Update(0);
        Assert.NotEqual(start, Picture(figure));

        figure.ClearTracks();
        figure.RestPose();
        Assert.Equal(Picture(new FigureState(figure.Data)), Picture(figure));
    }

    [Fact]
    public void MixingGoesFromTheSeenPoseToTheNextWithoutAJump()
    {
        figure.Play("cheer");
        Pass(1); // both arms up
        var raised = Picture(figure);
        figure.Play("idle", loop: true, mix: .5f);
        Assert.Equal(raised, Picture(figure));

        // Half way through it is neither the one nor the other; afterwards nothing of the old pose is left.
        Pass(.25f);
        Assert.NotEqual(raised, Picture(figure));
        var direct = new FigureState(figure.Data);
        direct.Play("idle", loop: true);
        direct.Update(.25f);
        Assert.NotEqual(Picture(direct), Picture(figure));
        Pass(.5f);
        direct.Update(.5f);
        Assert.True(Difference(Picture(direct), Picture(figure)) < .01);
    }

    [Fact]
    public void ALoopedExpressionStaysOnTheFace()
    {
        figure.Play("sad", loop: true, mix: 0);
        Pass(9);
        var sad = Picture(figure);
        figure.Play("idle", loop: true, mix: 0);
        Pass(9);
        Assert.NotEqual(sad, Picture(figure));
    }

    [Fact]
    public void SkinsAreCombinedInOrderAndUnknownOnesSkipped()
    {
        var heroine = new FigureState(kit.Find("heroine")!);
        var own = Picture(heroine);

        Assert.Equal(["hair/mohawk"], heroine.Dress(["hair/bob", "hair/mohawk", "acc/scarf"]));
        var bob = Picture(heroine);
        Assert.NotEqual(own, bob);
        heroine.Dress(["hair/pixie", "hair/bob", "acc/scarf"]); // the later one replaces the earlier
        Assert.Equal(bob, Picture(heroine));

        heroine.Dress([]); // dressed as ever, but without the belt
        Assert.NotEqual(own, Picture(heroine));
        Assert.Equal(Picture(new FigureState(kit.Find("heroine with nothing")!)), Picture(heroine));
        heroine.Dress(null);
        Assert.Equal(own, Picture(heroine));
    }

    [Fact]
    public void ChosenColoursChangeHairOutfitAndAccessoriesAlone()
    {
        var data = kit.Find("heroine")!;
        var green = FigureColours.Recolour(SKColors.Tan, 120, 0);
        var (m, a, b) = (Pixels(data.ColourMap(kit.Portrait, 260)), Pixels(data.Picture(kit.Portrait, 260)),
            Pixels(data.Picture(kit.Portrait, 260, new FigureColours(Hair: green))));
        int hair = 0, changed = 0;
        for (int i = 0; i < a.Length; i++)
        {
            var channel = m[i];
            if (channel is { Red: 0, Alpha: 255 }) Assert.Equal(a[i], b[i]);
            if (channel is not { Red: 255, Green: 0, Blue: 0 }) continue;
            hair++;
            if (a[i] != b[i]) changed++;
        }
        Assert.True(hair > 2000 && changed > hair * .95, $"{changed} of {hair}");
    }

    [Fact]
    public void TheHandThatPatsSomebodyIsTheVisitors()
    {
        var own = Picture(figure);
        Assert.NotEqual(PattedIn(SKColors.Red), PattedIn(SKColors.Blue));

        byte[] PattedIn(SKColor sleeve)
        {
            figure.IsVisitedBy(new(kit.Find("heroine")!) { Colours = new(Outfit: sleeve) });
            Assert.Equal(own, Picture(figure));
            figure.Play("pat", mix: 0);
            Pass(1);
            var patted = Picture(figure);
            figure.RestPose();
            return patted;
        }
    }

    [Theory]
    [InlineData("#9a4f30", 120, 0, "#309a30")]
    [InlineData("#808080", 0, 1, "#ddbcbc")]
    [InlineData("#000000", 240, -1, "#18182f")]
    public void RecolouringKeepsWhatLooksNatural(string colour, float hue, float value, string expected) =>
        Assert.Equal(SKColor.Parse(expected), FigureColours.Recolour(SKColor.Parse(colour), hue, value));

    [Fact]
    public void AColourMovesToTheSamePlaceInAnotherRange()
    {
        var dye = new FigureDye(FromDark: new(100, 0, 0), FromLight: new(200, 0, 0), Dark: new(0, 0, 100), Light: new(0, 0, 200));
        Assert.Equal(new SKColor(0, 0, 150), dye.Of(new(150, 0, 0)));
        Assert.Equal(new SKColor(0, 0, 200), dye.Of(new(250, 0, 0)));
    }

    [Theory]
    [InlineData("nobody")]
    [InlineData("tamsin/winter")]
    [InlineData("")]
    public void WhoIsNotInTheKitIsNotFound(string source) => Assert.Null(kit.Find(source));

    void Pass(float seconds)
    {
        for (; seconds > Frame / 2; seconds -= Frame) figure.Update(Frame);
    }

    byte[] Picture(FigureState state)
    {
        using var surface = SKSurface.Create(new SKImageInfo(180, 255));
        state.Draw(surface.Canvas, SKMatrix.CreateScaleTranslation(.25f, .25f, 0, 15));
        using var pixels = surface.PeekPixels();
        return pixels.GetPixelSpan().ToArray();
    }

    static SKColor[] Pixels(SKImage image)
    {
        using (image)
        using (var bitmap = SKBitmap.FromImage(image)) return bitmap.Pixels;
    }

    static double Difference(byte[] a, byte[] b) => a.Zip(b, (x, y) => Math.Abs(x - y)).Average();
}
