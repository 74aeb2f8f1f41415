/*
 * Draws a progress bar with a heart at its left end. Set moves the filling, at once or sliding,
 * while Beat and Burst are effects that leave the value alone.
 */
namespace Velmorin.Client.Features;

/// <summary>How happy the visit has made her, with a heart that beats.</summary>
public sealed class InteractiveScenePointsBar : Node
{
    /// <summary>
    /// The slider counts in whole numbers, so a share is turned into thousandths: 0.25 becomes 250.
    /// </summary>
    const ulong Steps = 1000;
    const int Hearts = 16;
    const double BurstSeconds = 1.1;

    static readonly Motion sliding = new(0.25f, Ease.OutQuad);

    readonly UISlider fill = new(new Fill(Colors.Hex(0xFF9EC4), Colors.Hex(0xF2568F)), height: 34, track: Colors.Shade(0.9f));
    readonly Picture heart = new("sparkling-heart");

    public InteractiveScenePointsBar()
    {
        (Width, Height) = (700, 60);
        Add(new Shape(Shapes.Capsule).Fill(), fill.AtCenter(24, 0, 620, 34), heart.AtCenter(-330, 0, 88, 88));
    }

    /// <summary>
    /// Holds the new share as soon as Set is called, even while the filling still slides towards
    /// it.
    /// </summary>
    public float Value01 { get; private set; }

    public void Set(float value01, bool instant)
    {
        Value01 = Math.Clamp(value01, 0, 1);
        var filled = (ulong)MathF.Round(Value01 * Steps);
        if (instant) fill.Init(filled, Steps, "");
        else fill.SlideTo(filled, Steps, "", sliding);
    }

    public void Beat() => heart.Pop(1.3f);

    /// <summary>Hearts fly up from its whole length, away from the middle, where she stands.</summary>
    public void Burst()
    {
        var random = new Random();
        for (var i = 0; i < Hearts; i++)
        {
            // Spreads the hearts evenly from -310 to 310, about 41 apart; only their size and
            // height are random.
            var (x, size) = ((i / (Hearts - 1f) - 0.5f) * 620, random.Next(36, 68));
            var piece = new Picture("confetti-6") { Rotation = -x / 12 }.AtCenter(x, 0, size, size);
            Add(piece);
            piece.Play(piece.MoveTo(new(x * 1.5f, random.Next(160, 460)), BurstSeconds, Ease.OutCubic));
            // Fades during the second half of the flight, then removes the heart, so that repeated
            // bursts don't pile up nodes.
            piece.Play(piece.FadeTo(0, BurstSeconds / 2, delay: BurstSeconds / 2)).OnComplete(piece.Destroy);
        }
    }
}
