namespace Velmorin.Client.Features;

static class WearerTiles
{
    /// <summary>The fellow's face in the look that they wear. Without a fellow the tile goes.</summary>
    public static void ShowFellow(this FaceTile tile, FellowCharacter? fellow)
    {
        tile.Active = fellow is not null;
        if (fellow is not null) tile.Init(fellow.Rarity, fellow.WornAssets.PreviewSmall);
    }
}
