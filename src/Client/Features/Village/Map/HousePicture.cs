namespace Velmorin.Client.Features;

/// <summary>
/// A large picture that grows with the map. Without a GPU it is drawn roughly while the zoom changes, and at rest from one smooth
/// copy. Each waits for a frame of its own to make that, so that the end of a zoom doesn't stall.
/// </summary>
sealed class HousePicture(string address, int turn) : Picture(address)
{
    const int Turns = 10;

    Painting? copy;
    SKSizeI lastSize;
    int roughFrames;

    protected override SKRect DrawnArea => OwnArea;

    public void OnZoom()
    {
        roughFrames = 2 + turn % Turns;
        DropCopy();
    }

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

        if (copy?.Size != size)
        {
            copy?.Dispose();
            copy = sprite.Resized(size);
        }
        skia.ResetMatrix();
        skia.DrawImage(canvas.ImageOf(copy), MathF.Round(target.Left), MathF.Round(target.Top), Sampling.Exact, paint);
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
