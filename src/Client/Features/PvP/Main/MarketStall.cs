namespace Velmorin.Client.Features;

/// <summary>The counter store, 600 x 720: a stall with a jar that fills with gold. A full jar wobbles now and then.</summary>
sealed class MarketStall : Node
{
    /// <summary>Where in the jar's picture the gold begins and ends, as shares of its height.</summary>
    const float Bottom = 0.04f, Brim = 0.84f;

    const double WobblesEvery = 3, WobblesFor = 0.6;

    readonly Picture gold = new("arena-jar_gold") { FillFrom = FillFrom.Bottom };
    bool isFull;

    public MarketStall()
    {
        (Width, Height) = (600, 720);
        var jar = new Node { new Picture("arena-jar_back").Fill(), gold.Fill(), new Picture("arena-jar_glass").Fill() }.Fill();
        jar.Moved(time => jar.Rotation = isFull && time % WobblesEvery < WobblesFor ? 3 * (float)Math.Sin(time / WobblesFor * 2 * Math.Tau) : 0);
        Add(new Picture("arena-stall").Fill(), new Node { jar }.At(180, 256, 240, 260));
    }

    /// <summary>From 0 to 1.</summary>
    public float Filled
    {
        set => (gold.FillAmount, isFull) = (value >= 1 ? 1 : float.Lerp(Bottom, Brim, value), value >= 1);
    }
}
