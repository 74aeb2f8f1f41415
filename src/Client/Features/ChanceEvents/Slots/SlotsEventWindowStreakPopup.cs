/*
 * Plays one star at a time on a single reused node. ShowPopup first calls Dispose, which stops the
 * running tween and makes the star small, transparent and centred again, then starts a new
 * sequence. Dispose is therefore a reset: it may be called repeatedly, and the popup can be shown
 * again after it.
 */
namespace Velmorin.Client.Features;

/// <summary>The star that says by how much a streak multiplies. It pops in, rises and fades.</summary>
public sealed class SlotsEventWindowStreakPopup : Node
{
    const float MoveY = 100;
    const double Stay = 1.2;

    static readonly ShapeStyle sticker = new(new Star(12, 0.82f), Shapes.Main.Fill) { Outline = new(Colors.LightGold, 6) };

    readonly Label rewardText = new(Texts.Shine(92));
    [Unnamed] readonly Node star = new() { Alpha = 0 };
    Tween? tween;

    public SlotsEventWindowStreakPopup()
    {
        star.Add(new Glow(440), new Shape(sticker).AtCenter(0, 0, 270, 270), rewardText.AtCenter());
        Add(star.AtCenter(0, 0, 270, 270));
    }

    public void ShowPopup(ulong multiplier)
    {
        Dispose();
        rewardText.Text = "×" + multiplier.Digits();
        // The three steps at 0 run together; the fade-out is placed at 1.2 seconds on the same
        // timeline, however long the others take.
        tween = this.Play(new TweenSequence()
            .Insert(0, star.FadeTo(1, Motion.Press.Seconds))
            .Insert(0, star.ScaleTo(1, Motion.BestRewardCard.Seconds, Ease.OutBack))
            .Insert(0, star.MoveYTo(MoveY, Motion.CountUp.Seconds, Ease.OutCubic))
            .Insert(Stay, star.FadeTo(0, Motion.Progress.Seconds)));
    }

    public void Dispose()
    {
        tween?.Stop();
        (star.Position, star.Scale, star.Alpha) = (Vector2.Zero, new(0.4f), 0);
    }
}
