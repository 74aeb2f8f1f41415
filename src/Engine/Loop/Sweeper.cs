namespace Velmorin.Engine;

/// <summary>
/// Gives back the memory of what is kept only in case that it shows again. What was out of sight at two sweeps in a row goes:
/// going back and forth between screens stays quick, and a window that was seen once doesn't cost for the rest of the day.
/// </summary>
sealed class Sweeper
{
    const double Seconds = 20;

    /// <summary>Small pictures and shapes stay: together they are little, and a screen needs hundreds at once.</summary>
    const long LeastBytes = 256 << 10;

    HashSet<Label> hidden = [], longHidden = [];
    double last;

    public void Hidden(Label label)
    {
        longHidden.Remove(label);
        if (label.HasImage) hidden.Add(label);
    }

    public void Update(double now, ShapeImages shapes, AssetStore? assets)
    {
        if (now - last < Seconds) return;
        last = now;
        shapes.Sweep(LeastBytes);
        assets?.Sweep(LeastBytes);
        foreach (var label in longHidden)
            if (!label.ActiveInTree) label.ForgetImage();
        longHidden.Clear();
        (hidden, longHidden) = (longHidden, hidden);
    }
}
