namespace Velmorin.Client.Ui;

/// <summary>A slanted band of light that runs over its parent every few seconds. The parent clips it.</summary>
public sealed class Gleam : Node
{
    const double Every = 3;
    const double Seconds = 0.7;

    static readonly ShapeStyle light = new(Form.Rectangle, SKColors.Transparent) { Ornament = new Band(Colors.White.WithAlpha(140)) };

    readonly float way;
    Tween? runs;

    /// <param name="width">How far it runs.</param>
    public Gleam(float width, float height)
    {
        way = width;
        BlocksPointer = false;
        this.At(-width, 0, width, height);
        Add(new Shape(light).Fill());
    }

    protected override void OnEnabled() => runs = this.Play(new TweenSequence()
        .Pause(Every - Seconds)
        .Chain(Tween.Between(-way, way, x => Position = new(x, 0), Seconds, Ease.InOutSine))
        .Repeat());

    protected override void OnDisabled()
    {
        runs?.Stop();
        Position = new(-way, 0);
    }

    /// <summary>Bright in the middle and clear at both borders, leaning to the right.</summary>
    sealed record Band(SKColor Color) : Ornament
    {
        public override void Paint(SKCanvas canvas, SKRect area, SKPaint paint)
        {
            var lean = area.Height * 0.18f;
            var across = SKPoint.Normalize(new SKPoint(area.Height, 2 * lean));
            var reach = (area.Width / 2 - lean) * across.X;
            var (x, y) = (across.X * reach, across.Y * reach);
            using var shader = SKShader.CreateLinearGradient(
                new SKPoint(area.MidX - x, area.MidY - y), new SKPoint(area.MidX + x, area.MidY + y),
                [Color.WithAlpha(0), Color, Color.WithAlpha(0)], SKShaderTileMode.Clamp);
            (paint.Color, paint.Shader) = (SKColors.White, shader);
            canvas.DrawRect(area, paint);
            paint.Shader = null;
        }
    }
}
