namespace Velmorin.Client.Ui;

/// <summary>The warm light behind what was won, on a dark screen.</summary>
public sealed class Burst : Node
{
    /// <param name="standsStill">Where something else moves before it all the time: both together are too much for a frame.</param>
    public Burst(float size = 1000, bool standsStill = false)
    {
        this.AtCenter(0, 0, size, size).Floating();
        Add(new Glow(size * 1.1f, Colors.Hex(0xC9489A, 0.7f)));
        Add(new TurningRays(size, Colors.Hex(0xFFB488)) { StandsStill = standsStill });
        Add(new Glow(size * 0.55f, Colors.Hex(0xFFC878, 0.7f)));
    }
}
