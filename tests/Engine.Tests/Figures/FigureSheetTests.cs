using SkiaSharp;

namespace Velmorin.Engine.Tests;

/// <summary>Draws everybody in everything. The sheets are there to be looked at.</summary>
public class FigureSheetTests(FigureKitFixture fixture) : IClassFixture<FigureKitFixture>
{
    readonly FigureKit kit = fixture.Kit;

    IEnumerable<string> Cast => kit.Ids.Where(id => !id.Contains("_portrait_"));

    [Fact]
    public void EverybodyIsAnAdultAndCanBeDrawn() =>
        Sheet("everybody", 12, [.. kit.Ids], .16f, id =>
        {
            var data = kit.Find(id)!;
            Assert.True(data.Age >= 21, id);
            return new FigureState(data);
        });

    [Fact]
    public void EveryOutfitOfEveryWardrobe() =>
        Sheet("outfits", 12, [.. from id in Cast from kind in (string[])["everyday", "festive", "travel", "work", "winter", "evening"]
                                 where kit.Find($"{id}/{kind}") != null select $"{id}/{kind}"], .25f, source => new FigureState(kit.Find(source)!));

    [Fact]
    public void EveryHairWithEveryAccessoryOfTheHeroine()
    {
        string[] hair = ["flow", "bob", "braid", "bun", "pony", "crown", "fringe", "lob", "waves", "pixie"];
        string[] accessories = ["scarf", "belt", "glasses", "earrings", "drops", "flower", "necklace", "straw", "bandana", "beanie"];
        Sheet("wardrobe", accessories.Length, [.. from h in hair from a in accessories select $"heroine with hair/{h}, acc/{a}"], .4f,
            source => new FigureState(kit.Find(source)!), kit.Portrait);
    }

    [Fact]
    public void EveryExpressionOfTheCast() =>
        Sheet("expressions", 12, [.. from id in Cast from expression in kit.Expressions select $"{id} {expression}"], .5f, cell =>
        {
            var figure = new FigureState(kit.Find(cell.Split(' ')[0])!);
            figure.Play(cell.Split(' ')[1], loop: true, mix: 0);
            return figure;
        }, kit.Icon);

    [Fact]
    public void NoHatAndNoArmReachesFurtherThanIsDrawn()
    {
        using var surface = Images.NewSurface(160, 140);
        using var pixels = surface.PeekPixels();
        var view = SKMatrix.CreateScaleTranslation(.1f, .1f, 44, 44);
        foreach (var id in Cast)
        {
            var figure = new FigureState(kit.Find(id)!);
            foreach (var name in kit.Animations)
            {
                var run = figure.Play(name, mix: 0);
                run.TrackTime = run.Duration * .45f;
                figure.Update(0);
                surface.Canvas.ResetMatrix();
                surface.Canvas.Save();
                surface.Canvas.ClipRect(view.MapRect(kit.Reach with { Bottom = 2000 }), SKClipOperation.Difference);
                figure.Draw(surface.Canvas, view);
                surface.Canvas.Restore();
                Assert.False(pixels.GetPixelSpan().ContainsAnyExcept((byte)0), $"{id} {name}");
            }
        }
    }

    [Fact]
    public void EveryAnimationOfTheCast()
    {
        string[] cast = [.. Cast];
        // One person for each animation to look at; the others only have to be drawn at all.
        Sheet("animations", 8, [.. kit.Animations.SelectMany((name, row) => Enumerable.Range(0, 8).Select(i => $"{cast[row % cast.Length]} {name} {i / 7f}"))], .2f, Playing);
        Sheet("animations-all", kit.Animations.Count(), [.. from id in cast from name in kit.Animations select $"{id} {name} 0.45"], .12f, Playing);

        FigureState Playing(string cell)
        {
            var words = cell.Split(' ');
            var figure = new FigureState(kit.Find(words[0])!);
            var run = figure.Play(words[1]);
            run.TrackTime = run.Duration * float.Parse(words[2], System.Globalization.CultureInfo.InvariantCulture);
            figure.Update(0);
            return figure;
        }
    }

    /// <summary>Draws all cells; each must show a person: a good part of it is covered.</summary>
    void Sheet(string name, int columns, string[] cells, float scale, Func<string, FigureState> make, SKRect? crop = null)
    {
        var area = crop ?? kit.Stage;
        int width = (int)(area.Width * scale), height = (int)(area.Height * scale), rows = (cells.Length + columns - 1) / columns;
        using var sheet = Pictures.AreWanted ? SKSurface.Create(new SKImageInfo(width * columns, height * rows)) : null;
        sheet?.Canvas.Clear(SKColor.Parse("#fff6e5"));
        using var cell = SKSurface.Create(new SKImageInfo(width, height, SKColorType.Bgra8888, SKAlphaType.Premul));
        for (int i = 0; i < cells.Length; i++)
        {
            cell.Canvas.ResetMatrix();
            cell.Canvas.Clear();
            make(cells[i]).Draw(cell.Canvas, SKMatrix.CreateScaleTranslation(scale, scale, -area.Left * scale, -area.Top * scale));
            using var pixels = cell.PeekPixels();
            int covered = 0;
            foreach (uint pixel in System.Runtime.InteropServices.MemoryMarshal.Cast<byte, uint>(pixels.GetPixelSpan())) if (pixel >> 24 == 255) covered++;
            Assert.True(covered > width * height / 8, $"{name}: {cells[i]} covers only {covered} of {width * height} pixels");
            if (sheet is not null) cell.Draw(sheet.Canvas, i % columns * width, i / columns * height, SKSamplingOptions.Default, null);
        }
        if (sheet is null) return;
        using var image = sheet.Snapshot();
        Pictures.Keep(image, "figures/" + name);
    }
}
