/*
 * Loads the figures that the scenes name and checks how they are drawn. The first test puts each
 * into one reused Figure in a small studio host of its own and measures the air above it in a
 * picture; the second plays a scene in the usual host and reads the heroine's material.
 */
namespace Velmorin.Playthrough;

public sealed class CastTests : PlayedScenes
{
    [Fact]
    public void No_hat_reaches_the_top_of_the_screen()
    {
        const float LeastAir = 16;
        var cast = Get<DialogueDataProvider>().DialogueDatabase.Values.SelectMany(scene => scene.DialogSteps).SelectMany(step => step.SceneStepData.Effects)
            .OfType<DSECharacterDirectorData>().Select(effect => effect.VisualName).OfType<string>().Where(name => !name.Contains('%')).Distinct();
        using var studio = new HeadlessHost(pictureScale: 0.25f);
        var figure = new Figure();
        studio.Game.Root.Add(figure.AtBottom(-DSECharacterDirector.FloorDepth, 720, 1020));

        Assert.All(cast, name =>
        {
            var person = Game.Assets.Load<FigureData>(name);
            Until(() => person.IsDone);
            figure.Data = person.Result;
            figure.Scale = new(DSECharacter.FigureScale * Get<DialoguePositionPresetDataProvider>().GetPreset(name).ScaleY);
            studio.Step();
            using var picture = studio.Picture();
            using var bitmap = SkiaSharp.SKBitmap.FromImage(picture);
            var pixels = bitmap.Pixels;
            // Pixels lie row by row, so the index divided by the width is the row, and the corner
            // pixel stands for the background. Row 4 of a picture a quarter as high as the canvas
            // is 16 units down. An empty picture gives -1, thus row 0, and fails.
            var firstRow = Array.FindIndex(pixels, pixel => pixel != pixels[0]) / bitmap.Width;
            Assert.InRange(firstRow * Game.CanvasSize.Y / bitmap.Height, LeastAir, 300);
            person.Release();
        });
    }

    [Fact]
    public void A_new_players_heroine_has_the_colours_that_she_was_drawn_in()
    {
        Play(Enter("Dirodevad"));
        var figure = Director.CurrentCharacters["Dirodevad"].Find<Figure>(inactiveToo: true)!;
        Wait(0.5);

        Assert.NotNull(figure.Material.GetTexture("_ColorMap"));
        Assert.Equal(default, FigureColours.Of(figure.Material));
    }
}
