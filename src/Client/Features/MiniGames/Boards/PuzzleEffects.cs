namespace Velmorin.Client.Features;

/// <summary>Sparks, flashes and rising numbers. Each takes itself away; places count from the middle.</summary>
public sealed class PuzzleEffects : Node
{
    public const string Spark = "confetti-5";
    const double SparkSeconds = 0.42;

    static readonly TextStyle points = Texts.Shine(52);

    /// <summary>Throws sparks, and chips of a colour between them, away from a place.</summary>
    public void Burst(Vector2 place, SKColor? chips = null, int count = 6, float reach = 80, double delay = 0)
    {
        var turn = Random.Shared.NextSingle() * MathF.Tau;
        for (var i = 0; i < count; i++)
        {
            var (down, across) = MathF.SinCos(turn + i * MathF.Tau / count);
            var way = new Vector2(across, down) * reach * (0.7f + Random.Shared.NextSingle() * 0.5f);
            Node bit = chips is { } color && i % 2 == 0 ? new Shape(new ShapeStyle(9, color)).Sized(18, 18) : new Picture(Spark).Sized(40, 40);
            Show(bit, place + way * 0.3f, SparkSeconds, delay);
            bit.Play(bit.MoveTo(place + way, SparkSeconds, Ease.OutCubic, delay));
        }
    }

    /// <summary>A bar of light that spreads from its middle along its longer side.</summary>
    public void Flash(Vector2 place, Vector2 size, SKColor color, double seconds = 0.3)
    {
        var bar = new Shape(new ShapeStyle(16, color)).Sized(size.X, size.Y);
        Show(bar, place, seconds);
        bar.Scale = size.X > size.Y ? new(0.2f, 1) : new(1, 0.2f);
        bar.Play(bar.ScaleTo(1, seconds / 2, Ease.OutCubic));
    }

    /// <summary>A ring that runs outwards.</summary>
    public void Wave(Vector2 place, float size)
    {
        var ring = new Ring(Colors.LightGold, 22).Sized(size, size);
        Show(ring, place, SparkSeconds);
        ring.Scale = new(0.2f);
        ring.Play(ring.ScaleTo(1, SparkSeconds, Ease.OutCubic));
    }

    public void Shine(Node light, Vector2 place) => Show(light, place, SparkSeconds);

    /// <summary>What a move has brought, where it has brought it.</summary>
    public void Float(ulong gain, Vector2 place, TextStyle? style = null)
    {
        if (gain == 0) return;
        var label = new Label(style ?? points, $"+{gain.Digits()}");
        Show(label, place, Motion.FloatingText.Seconds);
        label.Play(label.MoveYTo(place.Y + 90, Motion.FloatingText.Seconds, Motion.FloatingText.Ease));
    }

    protected override void OnDisabled()
    {
        foreach (var effect in Children) effect.Destroy();
    }

    void Show(Node effect, Vector2 place, double seconds, double delay = 0)
    {
        (effect.Position, effect.Alpha) = (place, 0);
        Add(effect);
        effect.Play(Tween.Between(0, 1, gone => effect.Alpha = 1 - gone, seconds, Ease.InCubic, delay).OnComplete(effect.Destroy));
    }
}
