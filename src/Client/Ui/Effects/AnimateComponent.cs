namespace Velmorin.Client.Ui;

/// <summary>Lets a node slide to its place, for things that come one after the other.</summary>
public sealed class AnimateComponent(Node node)
{
    Vector2? home;

    public double Delay { get; init; } = 0.1;

    public double Time { get; init; } = 0.3;

    /// <summary>Where it comes from, seen from its place.</summary>
    public Vector2 Offset { get; init; } = new(0, -200);

    public Ease Ease { get; init; } = Ease.InOutCubic;

    /// <summary>What fades in meanwhile; nothing by default.</summary>
    public Node? CanvasGroup { get; init; }

    public double AlphaTime { get; init; } = 0.2;

    public float AlphaStart { get; init; } = 0.2f;

    /// <summary>The place of the first call is the one that it always comes to.</summary>
    public void Animate()
    {
        home ??= node.Position;
        node.Position += Offset;
        node.Play(node.MoveTo(home.Value, Time, Ease, Delay));
        if (CanvasGroup is not { } group) return;
        group.Alpha = 0;
        group.Play(Tween.Between(AlphaStart, 1, alpha => group.Alpha = alpha, AlphaTime, delay: Delay));
    }
}
