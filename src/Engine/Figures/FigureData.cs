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

    /// <summary>Reads and colours every drawing of this figure now, on the calling thread, rather than when it is first drawn.</summary>
    public void Prepare() => _ = Look.Value;

    /// <summary>Whether <see cref="FigureState.Play"/> takes this name: an animation, or an expression, which is played as standing with it.</summary>
    public bool HasAnimation(string name) => Kit.Animation(name, Recipe.Build) is not null || Kit.Expression(name) is not null;

    /// <summary>Draws the resting figure; <paramref name="crop"/> of its stage fills a picture of this height.</summary>
    public SKImage Picture(SKRect crop, int height, FigureColours colours = default) =>
        Draw(colours == default ? Look.Value : new FigureLook(Kit, Recipe, colours), crop, height);

    /// <summary>The same picture as a map of the three colours that a player may change: red hair, green outfit, blue accessories.</summary>
    public SKImage ColourMap(SKRect crop, int height) => Draw(FigureLook.ColourMap(Kit, Recipe), crop, height);

    SKImage Draw(FigureLook drawn, SKRect crop, int height)
    {
        float scale = height / crop.Height;
        using var surface = Images.NewSurface((int)MathF.Round(crop.Width * scale), height);
        var pose = new FigurePose(Kit);
        pose.Rest(Recipe, Stance, Kit.Expression("idle")!);
        drawn.Draw(surface.Canvas, pose, SKMatrix.CreateScaleTranslation(scale, scale, -crop.Left * scale, -crop.Top * scale));
        return surface.Snapshot();
    }
}
