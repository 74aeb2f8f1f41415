using System.Runtime.CompilerServices;

namespace Velmorin.Client.Features;

/// <summary>The coast that drifts by, in layers: the nearer, the faster.</summary>
public sealed class StageHorizon : Node
{
    const float CanvasWidth = 1920;
    const double HurrySeconds = 1;
    const float HurriedPace = 8;

    /// <summary>All below lies under the water.</summary>
    const int SkyRows = 610;

    /// <summary>Under a cover the layers are given back. Until they are there again, the coast is at least not empty.</summary>
    readonly Picture smallCopy = new() { PreserveAspect = false, Active = false };

    /// <summary>The whole picture stands in until all its layers are there.</summary>
    readonly Backdrop still = new();
    readonly Layer[] layers = [new("sky", 0, SkyRows), new("clouds", 2), new("far", 4), new("middle", 12), new("water", 30), new("shine", 0), new("near", 50)];
    [Unnamed] readonly Node drifting = new() { Alpha = 0 };
    Lifetime coming = Lifetime.Over;
    bool areThere;
    double lastTime, hurriesUntil, way;
    float pace = 1;

    public StageHorizon()
    {
        drifting.Add(layers);
        this.Fill().Moved(Drift).Add(smallCopy.Fill(), still, drifting.Fill());
    }

    public string Address
    {
        get => still.Address;
        set
        {
            coming.End();
            (still.Address, still.Active, drifting.Alpha, way, areThere) = (value, true, 0, 0, false);
            foreach (var layer in layers) layer.Show("");
            if (value.Length == 0) return;
            coming = Life.Nested();
            coming.Start(() => ShowLayers(value, coming));
        }
    }

    /// <summary>With all its layers.</summary>
    public bool IsThere => areThere && Array.TrueForAll(layers, static layer => layer.IsReady);

    /// <summary>Sky and water leave nothing open between them.</summary>
    protected override bool CoversCanvas => IsThere;

    protected override void OnUnshelved() => (smallCopy.Sprite, smallCopy.Active) = (Game.SmallCopy?.Invoke(Address), true);

    public void Hurry() => hurriesUntil = Game.Clocks.Game + HurrySeconds;

    /// <summary>One after the other: all their originals at once would take 60 MB.</summary>
    async Task ShowLayers(string horizon, Lifetime mine)
    {
        foreach (var layer in layers)
        {
            layer.Show(horizon);
            await Game.Frame.Until(() => layer.IsReady, mine);
        }
        areThere = true;
    }

    void Drift(double time)
    {
        var seconds = Math.Min(time - lastTime, 0.1);
        lastTime = time;
        if (seconds <= 0 || !IsThere) return;
        (smallCopy.Active, still.Active, drifting.Alpha) = (false, false, 1);
        pace += ((time < hurriesUntil ? HurriedPace : 1) - pace) * (float)seconds * 5;
        way += seconds * pace;
        foreach (var layer in layers) layer.Shift(way);
    }

    /// <summary>Twice side by side, so that it has no end. Only the rows that hold something are kept, and drawn.</summary>
    sealed class Layer : Node
    {
        readonly string suffix;
        readonly float speed;
        readonly int mostRows;
        readonly PaintedPicture band = new();
        readonly Picture sequel = new();
        bool isWanted;

        /// <summary>Where the band begins. Each horizon has a box of its own: the worker that cuts the last one may still be at it.</summary>
        StrongBox<int> top = new();

        public Layer(string name, float speed, int mostRows = int.MaxValue)
        {
            (suffix, this.speed, this.mostRows) = ("_" + name, speed, mostRows);
            this.At(0, 0).Add(band.At(0, 0), sequel.At(CanvasWidth, 0));
            band.Changed += () => sequel.Sprite = speed > 0 ? band.Sprite : null;
        }

        public bool IsReady => !isWanted || band.Sprite is { IsDisposed: false };

        public void Show(string horizon)
        {
            isWanted = horizon.Length > 0 && Game.Assets.Knows(horizon + suffix);
            var found = top = new();
            band.Show(isWanted ? horizon + suffix : "", image => Cut(image, mostRows, out found.Value));
        }

        public void Shift(double way) => Position = new(-(float)Math.Round(way * speed % CanvasWidth), -top.Value);

        static SKImage Cut(SKImage image, int mostRows, out int top)
        {
            using var alpha = new SKBitmap(new SKImageInfo(image.Width, image.Height, SKColorType.Alpha8));
            image.ReadPixels(alpha.Info, alpha.GetPixels(), alpha.RowBytes, 0, 0);
            var pixels = alpha.GetPixelSpan();
            top = Math.Max(0, pixels.IndexOfAnyExcept((byte)0)) / alpha.RowBytes;
            var bottom = Math.Min(Math.Max(0, pixels.LastIndexOfAnyExcept((byte)0)) / alpha.RowBytes + 1, mostRows);
            using var surface = Images.NewSurface(image.Width, bottom - top);
            surface.Canvas.DrawImage(image, 0, -top, Sampling.Exact);
            return surface.Snapshot();
        }
    }
}
