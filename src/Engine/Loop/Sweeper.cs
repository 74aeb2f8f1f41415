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

    /// <summary>Small pictures and shapes stay: together they are little, and a screen needs hundreds at once.</summary>
    const long LeastBytes = 256 << 10;

    HashSet<Label> hidden = [], longHidden = [];
    double last;

    /// <summary>The next update frees all, however small or recent.</summary>
    public bool TakesAll { get; set; }

    public void Hidden(Label label)
    {
        longHidden.Remove(label);
        if (label.HasImage) hidden.Add(label);
    }

    /// <param name="gpu">Has copies of its own of all that it draws.</param>
    public void Update(double now, bool isScarce, ShapeImages shapes, AssetStore? assets, GRContext? gpu)
    {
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
