namespace Velmorin.Client.Features;

/// <summary>
/// The island, with open sea all around it. Scaling so large a picture smoothly takes too long without a GPU: while the zoom
/// changes it is drawn roughly, and at rest from smooth tiles.
/// </summary>
sealed class TownGround() : Picture("ground")
{
    const int TileSize = 256;

    /// <summary>How far the sea goes on beyond the picture: as far as a side panel pushes it.</summary>
    const float Sea = 1400;

    readonly Dictionary<(int X, int Y), Painting> tiles = [];
    float tilesScale;

    public bool IsThere => Sprite is { IsDisposed: false, IsOpaque: true };

    protected override SKRect DrawnArea => SKRect.Inflate(OwnArea, Sea, Sea);

    protected override void Draw(Canvas canvas)
    {
        if (Sprite is not { IsDisposed: false, Image: var image }) return;
        var (skia, paint) = (canvas.Skia, canvas.Faded());
        DrawSea(skia, image, paint);

        var place = skia.TotalMatrix;
        var scale = place.ScaleX * Size.X / image.Width;
        if (scale != tilesScale) DropTiles();
        tilesScale = scale;

        if (canvas.IsGpu || scale == 1 || canvas.Movement == Movement.Growing) skia.DrawImage(image, OwnArea, canvas.IsGpu ? Sampling.Smooth : Sampling.Exact, paint);
        else DrawTiles(canvas, image, new(MathF.Round(place.TransX), MathF.Round(place.TransY)), paint);
        skia.SetMatrix(place);
    }

    protected override void OnDisabled()
    {
        DropTiles();
        base.OnDisabled();
    }

    protected override void OnShelved()
    {
        DropTiles();
        base.OnShelved();
    }

    /// <summary>The last column and row of the picture, drawn out.</summary>
    void DrawSea(SKCanvas skia, SKImage image, SKPaint paint)
    {
        var (right, bottom) = (image.Width, image.Height);
        skia.DrawImage(image, new SKRect(right - 2, 0, right - 1, bottom), SKRect.Create(Size.X - 2, 0, Sea, Size.Y), Sampling.Exact, paint);
        skia.DrawImage(image, new SKRect(0, bottom - 2, 1, bottom - 1), SKRect.Create(0, Size.Y - 2, Size.X + Sea, Sea), Sampling.Exact, paint);
    }

    void DrawTiles(Canvas canvas, SKImage image, SKPoint corner, SKPaint paint)
    {
        var skia = canvas.Skia;
        skia.ResetMatrix();
        DropTilesOutOfSight(corner);
        // A pixel that the picture fills only in part would stay clear; the sea lies under it.
        var whole = SKRect.Create(corner.X, corner.Y, MathF.Floor(image.Width * tilesScale), MathF.Floor(image.Height * tilesScale));
        var seen = SKRect.Intersect(skia.DeviceClipBounds, whole);
        for (var y = (int)(seen.Top - corner.Y) / TileSize; corner.Y + y * TileSize < seen.Bottom; y++)
        {
            for (var x = (int)(seen.Left - corner.X) / TileSize; corner.X + x * TileSize < seen.Right; x++)
            {
                var area = SKRect.Intersect(whole, SKRect.Create(corner.X + x * TileSize, corner.Y + y * TileSize, TileSize, TileSize));
                if (!tiles.TryGetValue((x, y), out var tile)) tile = MakeTile(image, x, y, area.Size);
                if (canvas.ImageUnlessSlow(tile, slowBytes: 0) is { } smooth) skia.DrawImage(smooth, area.Left, area.Top, Sampling.Exact, paint);
                else skia.DrawImage(image, SourceOf(x, y, area.Size), area, Sampling.Exact, paint);
            }
        }
    }

    Painting MakeTile(SKImage image, int x, int y, SKSize size)
    {
        var source = SourceOf(x, y, size);
        return tiles[(x, y)] = new((int)size.Width, (int)size.Height,
            onto => onto.DrawImage(image, source, SKRect.Create(size), Sampling.Linear), isOpaque: true);
    }

    void DropTilesOutOfSight(SKPoint corner)
    {
        foreach (var ((x, y), tile) in tiles)
        {
            if (Game.Viewport.IntersectsWith(SKRect.Create(corner.X + x * TileSize, corner.Y + y * TileSize, TileSize, TileSize))) continue;
            tiles.Remove((x, y));
            tile.Dispose();
        }
    }

    SKRect SourceOf(int x, int y, SKSize size) =>
        SKRect.Create(x * TileSize / tilesScale, y * TileSize / tilesScale, size.Width / tilesScale, size.Height / tilesScale);

    void DropTiles()
    {
        foreach (var tile in tiles.Values) tile.Dispose();
        tiles.Clear();
    }
}
