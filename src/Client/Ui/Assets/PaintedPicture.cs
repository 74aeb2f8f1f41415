namespace Velmorin.Client.Ui;

/// <summary>A picture that is worked over once, aside, and kept while it shows: filters in each frame would cost many times more.</summary>
public sealed class PaintedPicture : Picture
{
    readonly MadeAside<Sprite> painting = new();
    string original = "";
    Func<SKImage, SKImage>? paint;
    Picture? last;

    /// <summary>The painted picture has come or gone.</summary>
    public event Action? Changed;

    /// <summary>While the next one is being painted, the last stays on show; then it melts away.</summary>
    public bool KeepsOldMeanwhile { get; init; }

    /// <param name="address">Of the original; empty shows nothing.</param>
    /// <param name="how">Makes a new image of the original; runs on a worker.</param>
    public void Show(string address, Func<SKImage, SKImage> how)
    {
        if (address == original) return;
        (original, paint) = (address, how);
        if (ActiveInTree) OnEnabled();
    }

    /// <summary>Without colour and in blue shadow: what is locked.</summary>
    public static SKImage Darkened(SKImage image)
    {
        using var grey = Images.Grey(image, 0.82f);
        using var surface = Images.NewSurface(image.Width, image.Height);
        surface.Canvas.DrawImage(grey, 0, 0, Sampling.Exact);
        surface.Canvas.DrawColor(Colors.LockedShade, SKBlendMode.SrcATop);
        return surface.Snapshot();
    }

    protected override bool IsComing => painting.IsComing;

    protected override void OnEnabled()
    {
        if (!KeepsOldMeanwhile || original.Length == 0) Forget();
        if (original.Length > 0) Life.Start(Paint);
    }

    protected override void OnDisabled() => Forget();

    protected override void OnShelved()
    {
        // One that isn't visible itself is drawn by somebody else, who counts on it.
        if (Visible && !painting.IsComing && original.Length > 0) Sprite?.Dispose();
    }

    protected override void OnUnshelved()
    {
        if (!painting.IsComing && Sprite is { IsDisposed: true }) Life.Start(Paint);
    }

    async Task Paint()
    {
        var (address, how) = (original, paint!);
        if (await painting.Make(Life, wanted => Paint(address, how, wanted)) is { } next) Replace(next);
    }

    async Task<Sprite?> Paint(string address, Func<SKImage, SKImage> how, Lifetime wanted)
    {
        var handle = Game.Assets.Load<Sprite>(address);
        try
        {
            if (!await handle.Wait(wanted)) return null;
            var sprite = handle.Result!;
            var image = await Game.Background.Run(() => how(sprite.Image));
            return new Sprite(address + "_painted", image, image.Width / sprite.Width);
        }
        finally
        {
            handle.Release();
        }
    }

    void Forget()
    {
        painting.Forget();
        Replace(null);
    }

    void Melt(Sprite old)
    {
        var melting = last = new Picture { PreserveAspect = PreserveAspect, Sprite = old }.Fill();
        Add(melting);
        this.Play(melting.FadeTo(0, Motion.Progress.Seconds).OnComplete(() => Drop(melting)));
    }

    void Drop(Picture? melting)
    {
        if (melting is null || melting != last) return;
        last = null;
        var old = melting.Sprite;
        melting.Destroy();
        old?.Dispose();
    }

    void Replace(Sprite? next)
    {
        var old = Sprite;
        Sprite = next;
        Changed?.Invoke();
        Drop(last);
        if (old is { IsDisposed: false } && next is not null && KeepsOldMeanwhile) Melt(old);
        else old?.Dispose();
    }
}
