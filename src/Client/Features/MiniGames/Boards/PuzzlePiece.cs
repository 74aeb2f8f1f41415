namespace Velmorin.Client.Features;

/// <summary>A tile, ball or plank. It has one way and one change of size at a time: a new one takes over where the last has got to.</summary>
public abstract class PuzzlePiece : Node
{
    public const double VanishSeconds = 0.2;
    const float Bounce = 7;

    Tween? way;
    Tween? growth;

    /// <summary>Follows the hand.</summary>
    public void HoldAt(Vector2 position)
    {
        way?.Stop();
        Position = position;
    }

    public void GlideTo(Vector2 position, double seconds, Ease ease = Ease.OutCubic) => Go(this.MoveTo(position, seconds, ease));

    /// <summary>Falls faster and faster, and hops once.</summary>
    /// <returns>Seconds until it lands.</returns>
    public double DropTo(Vector2 position, double delay = 0)
    {
        var seconds = 0.04 + Math.Sqrt(Math.Abs(Position.Y - position.Y)) * 0.0115;
        Go(new TweenSequence()
            .Chain(this.MoveTo(position, seconds, Ease.InQuad, delay))
            .Chain(this.MoveYTo(position.Y + Bounce, 0.05, Ease.OutQuad))
            .Chain(this.MoveYTo(position.Y, 0.06, Ease.InQuad)));
        return seconds + delay;
    }

    public void Appear(double delay = 0)
    {
        (Scale, Alpha) = (new(0.6f), 0);
        this.Play(this.FadeTo(1, 0.08, delay: delay));
        Resize(this.ScaleTo(1, Motion.RewardCard.Seconds, Motion.RewardCard.Ease, delay));
    }

    public void Swell(float size = 1.12f) => Resize(new TweenSequence().Chain(this.ScaleTo(size, 0.08)).Chain(this.ScaleTo(1, 0.16, Ease.OutBack)));

    /// <summary>Shrinks to nothing and leaves the scene.</summary>
    public void Vanish(double delay = 0) => Resize(this.ScaleTo(0, VanishSeconds, Ease.InBack, delay).OnComplete(Destroy));

    void Go(Tween tween)
    {
        way?.Stop();
        way = this.Play(tween);
    }

    void Resize(Tween tween)
    {
        growth?.Stop();
        growth = this.Play(tween);
    }
}
