using SkiaSharp;

namespace Velmorin.Engine;

/// <summary>One person of the kit, dressed: what a figure shows and which animations it can play.</summary>
public sealed class FigureData
{
    internal FigureData(FigureKit kit, string name, FigureRecipe recipe)
    {
        Kit = kit;
        Name = name;
        Recipe = recipe;
        Stance = kit.Stance(recipe.Pose, recipe.Build);
        Look = new(() => new FigureLook(kit, recipe, default));
    }

    public FigureKit Kit { get; }

    /// <summary>The address that it was loaded by, or its source.</summary>
    public string Name { get; }

    public int Age => Recipe.Age;

    internal FigureRecipe Recipe { get; }
    internal FigureStance Stance { get; }
    internal Lazy<FigureLook> Look { get; }

    /// <summary>Whether <see cref="FigureState.Play"/> takes this name: an animation, or an expression, which is played as standing with it.</summary>
    public bool HasAnimation(string name) => Kit.Animation(name, Recipe.Build) is not null || Kit.Expression(name) is not null;

    /// <summary>Draws the resting figure; <paramref name="crop"/> of its stage fills a picture of this height.</summary>
    public SKImage Picture(SKRect crop, int height, FigureColours colours = default) =>
        Draw(colours == default ? Look.Value : new FigureLook(Kit, Recipe, colours), crop, height);

    /// <summary>The same picture as a map of the three colours that a player may change: red hair, green outfit, blue accessories.</summary>
    public SKImage ColourMap(SKRect crop, int height) => Draw(FigureLook.ColourMap(Kit, Recipe), crop, height);

    SKImage Draw(FigureLook drawn, SKRect crop, int height)
    {
        var size = new SKSizeI((int)MathF.Round(crop.Width * height / crop.Height), height);
        var pose = new FigurePose(Kit);
        pose.Rest(Recipe, Stance, Kit.Expression("idle")!);
        if (crop == Kit.Stage) crop = StageFor(drawn, pose);
        float scale = height / crop.Height;
        return Images.Paint(size, canvas => drawn.Draw(canvas, pose, SKMatrix.CreateScaleTranslation(scale, scale, -crop.Left * scale, -crop.Top * scale)));
    }

    /// <summary>A still picture can't reach out of its frame: somebody with a tall hat stands a step further back.</summary>
    SKRect StageFor(FigureLook drawn, FigurePose pose)
    {
        var (stage, taken) = (Kit.Stage, drawn.Bounds(pose, SKMatrix.Identity));
        var across = 2 * Math.Max(stage.MidX - taken.Left, taken.Right - stage.MidX);
        var larger = Math.Max(1, Math.Max(across / stage.Width, (stage.Bottom - taken.Top) / stage.Height));
        return SKRect.Create(stage.MidX - stage.Width * larger / 2, stage.Bottom - stage.Height * larger, stage.Width * larger, stage.Height * larger);
    }
}
