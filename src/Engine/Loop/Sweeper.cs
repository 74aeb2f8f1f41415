using SkiaSharp;

namespace Velmorin.Engine;

/// <summary>
/// Gives back the memory of what is kept only in case that it shows again. What was out of sight at two sweeps in a row goes:
/// going back and forth between screens stays quick, and a window that was seen once doesn't cost for the rest of the day.
/// While memory is scarce, nothing large waits for that.
/// </summary>
sealed class Sweeper
{
    const double Seconds = 20;

    /// <summary>To free memory takes time too. So long it waits for a frame that has some left.</summary>
    const double SecondsOfPatience = 0.5;

    /// <summary>Small pictures and shapes stay: together they are little, and a screen needs hundreds at once.</summary>
    const long LeastBytes = 256 << 10;

    HashSet<Label> hidden = [], longHidden = [];
    double last, lastUpdate;

    /// <summary>What is freed next is all, however small or recent.</summary>
    public bool TakesAll { get; set; }

    public void Hidden(Label label)
    {
        longHidden.Remove(label);
        if (label.HasImage) hidden.Add(label);
    }

    /// <param name="gpu">Has copies of its own of all that it draws.</param>
    public void Update(double now, bool hasTimeLeft, bool isScarce, ShapeImages shapes, AssetStore? assets, GRContext? gpu)
    {
        if (!hasTimeLeft && now - lastUpdate < SecondsOfPatience) return;
        lastUpdate = now;
        if (isScarce)
        {
            shapes.Sweep(LeastBytes, evenFresh: true);
            assets?.Sweep(LeastBytes, evenFresh: true);
        }
        if (TakesAll)
        {
            // The first only marks.
            Sweep(shapes, assets, leastBytes: 0);
            Sweep(shapes, assets, leastBytes: 0);
        }
        else if (now - last >= Seconds) Sweep(shapes, assets, LeastBytes);
        else return;
        if (TakesAll) gpu?.PurgeResources();
        else gpu?.PurgeUnusedResources((long)(Seconds * 1000));
        (last, TakesAll) = (now, false);
    }

    void Sweep(ShapeImages shapes, AssetStore? assets, long leastBytes)
    {
        shapes.Sweep(leastBytes);
        assets?.Sweep(leastBytes);
        foreach (var label in longHidden)
            if (!label.ActiveInTree) label.ForgetImage();
        longHidden.Clear();
        (hidden, longHidden) = (longHidden, hidden);
    }
}
