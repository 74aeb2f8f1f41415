namespace Velmorin.Client.Ui;

/// <summary>
/// Lets what it holds drift slowly around its place: <c>new StageBackgroundFloat { sea }.Fill()</c>. A background must reach
/// beyond the screen by the offsets. It goes by whole pixels: between them large pictures would have to be smoothed.
/// </summary>
public sealed class StageBackgroundFloat : Node
{
    /// <summary>How far it drifts to each side.</summary>
    public float OffsetX { get; init; } = 10;

    public float OffsetY { get; init; } = 25;

    /// <summary>Seconds from one end to the other.</summary>
    public float DurationX { get; init; } = 6;

    public float DurationY { get; init; } = 7.5f;

    Tween? tweenX;
    Tween? tweenY;

    protected override void OnEnabled()
    {
        tweenX = this.Play(Tween.Between(-OffsetX, OffsetX, x => Position = Position with { X = MathF.Round(x) }, DurationX, Ease.InOutSine).Repeat(backAndForth: true));
        tweenY = this.Play(Tween.Between(-OffsetY, OffsetY, y => Position = Position with { Y = MathF.Round(y) }, DurationY, Ease.InOutSine).Repeat(backAndForth: true));
    }

    protected override void OnDisabled()
    {
        tweenX?.Stop();
        tweenY?.Stop();
    }
}
