namespace Velmorin.Client.Features;

/// <summary>
/// A large picture that grows with the map. Without a GPU it is drawn roughly while the zoom changes, and at rest from one smooth
/// copy. Each waits for a frame of its own to make that, so that the end of a zoom doesn't stall.
/// </summary>
/// <param name="address">For so many pixels a unit.</param>
sealed class HousePicture(Func<float, string> address, int turn) : Picture, IUpdates
{
    const int Turns = 10;

    Painting? copy;
    Sprite? copied;
    SKSizeI lastSize;
    int roughFrames;
    float pixelScale;

    protected override SKRect DrawnArea => OwnArea;

    public void OnZoom()
    {
        roughFrames = 2 + turn % Turns;
        DropCopy();
    }

    public void Update()
    {
        if (pixelScale == Game.PixelScale) return;
        pixelScale = Game.PixelScale;
        Address = address(pixelScale);
    }

    protected override void OnCreated() => Update();

    protected override void Draw(Canvas canvas)
    {
        if (Sprite is not { IsDisposed: false, Image: var image } sprite) return;
        var (skia, paint) = (canvas.Skia, canvas.Faded());
        var place = skia.TotalMatrix;
        var target = place.MapRect(OwnArea);
        var size = new SKSizeI((int)MathF.Round(target.Width), (int)MathF.Round(target.Height));
        var rests = (canvas.IsRehearsal || size == lastSize && roughFrames == 0) && !canvas.IsGpu;
        lastSize = size;
        if (!rests)
        {
            // The smoothest way would keep a third more of each picture in the processor's memory.
            skia.DrawImage(image, OwnArea, canvas.IsGpu ? Sampling.Smooth : roughFrames > 0 ? Sampling.Exact : Sampling.Linear, paint);
            roughFrames = Math.Max(0, roughFrames - 1);
            if (!canvas.IsGpu) Invalidate();
            return;
        }

        if (copy?.Size != size || copied != sprite) DropCopy();
        if (size != image.Info.Size) (copy, copied) = (copy ?? sprite.Resized(size), sprite);
        skia.ResetMatrix();
        skia.DrawImage(copy is null ? image : canvas.ImageOf(copy), MathF.Round(target.Left), MathF.Round(target.Top), Sampling.Exact, paint);
        skia.SetMatrix(place);
    }

    protected override void OnDisabled()
    {
        DropCopy();
        base.OnDisabled();
    }

    protected override void OnShelved()
    {
        DropCopy();
        base.OnShelved();
    }

    void DropCopy()
    {
        copy?.Dispose();
        copy = null;
    }
}
