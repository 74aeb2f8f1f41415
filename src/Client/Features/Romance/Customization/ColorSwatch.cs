namespace Velmorin.Client.Features;

/// <summary>A disc or pill in one colour, or in a run of them. Drawn as it is: a knob passes through too many to keep a picture of each.</summary>
sealed class ColorSwatch(params SKColor[] run) : Node
{
    SKColor color;

    public SKColor Color
    {
        get => color;
        set => Look(ref color, value);
    }

    public static ColorSwatch Rainbow() => new([.. Enumerable.Range(0, 7).Select(i => Of(new HSV(i * 60, 75, 95)))]);

    public static SKColor Of(HSV color)
    {
        var (red, green, blue, _) = CharacterCustomizationUtils.HSVToRGB(color);
        return (SKColor)new SKColorF(red, green, blue);
    }

    protected override void Draw(Canvas canvas)
    {
        using var shader = run.Length > 0 ? SKShader.CreateLinearGradient(new(0, 0), new(Size.X, 0), run, SKShaderTileMode.Clamp) : null;
        var paint = canvas.Solid(shader is null ? color : SKColors.White);
        paint.Shader = shader;
        canvas.Skia.DrawRoundRect(OwnArea, Size.Y / 2, Size.Y / 2, paint);
        paint.Shader = null;
    }
}
