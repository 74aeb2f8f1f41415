namespace Velmorin.Client.Features;

/// <summary>
/// A large picture that grows with the map. Without a GPU it is drawn roughly while the zoom changes, and at rest from one smooth
/// copy. Each waits for a frame of its own to make that, so that the end of a zoom doesn't stall.
/// </summary>
sealed class HousePicture(string address, int turn) : Picture(address)
{
    const int Turns = 10;

    SKImage? copy;
    SKSizeI lastSize;
    int roughFrames;

    protected override SKRect DrawnArea => OwnArea;

    public void OnZoom() => roughFrames = 2 + turn % Turns;

    protected override void Draw(Canvas canvas)
    {
        if (Sprite is not { IsDisposed: false, Image: var image }) return;
        var (skia, paint) = (canvas.Skia, canvas.Faded());
        var place = skia.TotalMatrix;
        var target = place.MapRect(OwnArea);
        var size = new SKSizeI((int)MathF.Round(target.Width), (int)MathF.Round(target.Height));
        var rests = size == lastSize && roughFrames == 0 && !canvas.IsGpu;
        lastSize = size;
        if (!rests)
        {
            skia.DrawImage(image, OwnArea, roughFrames > 0 && !canvas.IsGpu ? Sampling.Exact : Sampling.Smooth, paint);
            roughFrames = Math.Max(0, roughFrames - 1);
            if (!canvas.IsGpu) Invalidate();
            return;
        }

        if (copy?.Info.Size != size)
        {
            copy?.Dispose();
            using var surface = Images.NewSurface(size.Width, size.Height);
            surface.Canvas.DrawImage(image, SKRect.Create(size), Sampling.Smooth);
            copy = surface.Snapshot();
        }
        skia.ResetMatrix();
        skia.DrawImage(copy, MathF.Round(target.Left), MathF.Round(target.Top), Sampling.Exact, paint);
        skia.SetMatrix(place);
    }

    protected override void OnDisabled()
    {
        base.OnDisabled();
        copy?.Dispose();
        copy = null;
    }
}
