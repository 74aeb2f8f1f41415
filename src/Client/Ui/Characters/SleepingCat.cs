namespace Velmorin.Client.Ui;

/// <summary>Ballast, asleep wherever there is room. He breathes.</summary>
public sealed class SleepingCat : Node
{
    const double BreathSeconds = 3;

    public SleepingCat()
    {
        var cat = new Picture("ballast-asleep").Fill();
        cat.Pivot = new(0.5f, 0);
        Add(cat.Moved(time => cat.Scale = new(1, 1.015f + 0.015f * (float)Math.Sin(time / BreathSeconds * Math.Tau))));
    }
}
