/*
 * Draws the colour samples of the customization: plain swatches, a two or three colour run and the
 * rainbow behind the hue slider. Of turns HSV into an opaque Skia colour for both the swatches and
 * the rainbow.
 */
namespace Velmorin.Client.Features;

/// <summary>A disc or pill in one colour.</summary>
sealed class ColorSwatch() : Shape(new(Form.Pill, SKColors.Transparent))
{
    static readonly ShapeStyle rainbow = new(Form.Pill, SKColors.Transparent) { Ornament = new Hues() };

    public SKColor Color
    {
        set => Style = new(Form.Pill, value);
    }

    public static Shape Rainbow() => new(rainbow);

    /// <summary>One that runs to the right through two or three colours.</summary>
    public static Shape Run(SKColor from, SKColor to, SKColor? middle = null) => new(new(Form.Pill, new Fill(from, to, Angle: 90, middle)));

    public static SKColor Of(HSV color)
    {
        var (red, green, blue, _) = CharacterCustomizationUtils.HSVToRGB(color);
        return (SKColor)new SKColorF(red, green, blue);
    }

    /// <summary>All, from left to right.</summary>
    sealed record Hues : Ornament
    {
        public override void Paint(SKCanvas canvas, SKRect area, SKPaint paint)
        {
            // Seven stops from 0 to 360 in steps of 60, so red stands at both ends. Between two
            // such hues a single RGB channel changes, so a linear gradient meets the hues in
            // between.
            SKColor[] hues = [.. Enumerable.Range(0, 7).Select(i => Of(new HSV(i * 60, 75, 95)))];
            using var shader = SKShader.CreateLinearGradient(area.Location, new(area.Right, area.Top), hues, SKShaderTileMode.Clamp);
            (paint.Color, paint.Shader) = (SKColors.White, shader);
            canvas.DrawRect(area, paint);
            // The paint comes from the caller and outlives the shader, which is disposed on
            // return.
            paint.Shader = null;
        }
    }
}
