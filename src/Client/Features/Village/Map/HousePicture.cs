namespace Velmorin.Client.Features;

/// <summary>
/// A large picture that grows with the map. Without a GPU it is drawn roughly while the zoom changes, and at rest from one smooth copy.
/// </summary>
/// <param name="address">For so many pixels a unit.</param>
sealed class HousePicture(Func<float, string> address) : Picture, IUpdates
{
    Painting? copy;
    Sprite? copied;
    float pixelScale;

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
        var target = skia.TotalMatrix.MapRect(OwnArea);
        var size = new SKSizeI((int)MathF.Round(target.Width), (int)MathF.Round(target.Height));
        if (canvas.IsGpu || canvas.Movement == Movement.Growing || Fitted(canvas, sprite, size) is not { } fitted)
        {
            skia.DrawImage(image, OwnArea, canvas.IsGpu ? Sampling.Smooth : Sampling.Exact, paint);
            return;
        }
        Images.Copy(skia, fitted, MathF.Round(target.Left), MathF.Round(target.Top), paint);
    }

    SKImage? Fitted(Canvas canvas, Sprite sprite, SKSizeI size)
    {
        if (copy?.Size != size || copied != sprite) DropCopy();
        if (size == sprite.Image.Info.Size) return sprite.Image;
        (copy, copied) = (copy ?? sprite.Resized(size), sprite);
        return canvas.ImageUnlessSlow(copy, slowBytes: 0);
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
