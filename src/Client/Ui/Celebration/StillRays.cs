namespace Velmorin.Client.Ui;

/// <summary>
/// Light and rays around a point, behind something large. Turning, they would have half the screen drawn anew all the time;
/// in another size, they would hold up the window's first frame.
/// </summary>
public sealed class StillRays : Node
{
    const float Side = 1000;

    public StillRays(float strength = 0.5f) => Add(
        new Glow(900, Colors.Hex(0xFFE3AE, 1.4f * strength)),
        new Picture("reward-rays") { Alpha = strength }.AtCenter(0, 0, Side, Side));
}
