namespace Velmorin.Client.Features;

public static class FaceTiles
{
    /// <summary>The face in the look that is worn, dark for a stranger. Without anybody the tile goes.</summary>
    public static void ShowPerson(this FaceTile tile, Character? person)
    {
        tile.Active = person is not null;
        if (person is not null) tile.Init(person.Rarity, person.WornAssets.PreviewSmall, isMet: person.IsOwned);
    }
}
