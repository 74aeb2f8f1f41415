using SkiaSharp;

namespace Velmorin.Engine;

/// <summary>A painted form over the node's whole rectangle: panels, buttons, cards, bars. Edge and shadow reach beyond it.</summary>
public class Shape(ShapeStyle style) : Node
{
    ShapeStyle style = style;
    ShapeImages.Entry? image;
    (ShapeStyle Style, float Width, float Height, float Density) painted;

    public ShapeStyle Style
    {
        get => style;
        set => Look(ref style, value);
    }

    protected override SKRect DrawnArea => style.Bounds(OwnArea);

    protected override void Draw(Canvas canvas)
    {
        var size = Size;
        if (size.X <= 0 || size.Y <= 0) return;
        if (style is { IsSimple: true, Form: Rounded { IsEven: true } form })
        {
            var radius = Math.Min(form.TopLeft, Math.Min(size.X, size.Y) / 2);
            canvas.Skia.DrawRoundRect(new SKRect(0, 0, size.X, size.Y), radius, radius, canvas.Solid(style.Fill.From));
            return;
        }
        var wanted = (style, size.X, size.Y, canvas.PixelScale);
        if (image is null || painted != wanted)
        {
            Release();
            image = Game.Shapes.Take(style, size.X, size.Y, canvas.PixelScale);
            painted = wanted;
        }
        Images.Draw(canvas.Skia, canvas.ImageOf(image.Image), image.Corner.X, image.Corner.Y, canvas.PixelScale, canvas.Faded(),
            quick: canvas.Movement == Movement.Growing);
    }

    protected override void OnDisabled() => Release();

    protected override void OnShelved()
    {
        if (image?.Bytes >= LeastShelvedBytes) Release();
    }

    void Release()
    {
        if (image is not null) Game.Shapes.Release(image);
        image = null;
    }
}
