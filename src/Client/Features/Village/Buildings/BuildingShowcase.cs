namespace Velmorin.Client.Features;

/// <summary>A building on its lawn by the sea.</summary>
public sealed class BuildingShowcase : Node
{
    const float LawnShape = 900 / 560f;

    readonly PaintedPicture grey = new();
    readonly Picture picture = new();
    [Unnamed] readonly Node building = new();

    /// <param name="aside">How far right of the middle the building stands.</param>
    public BuildingShowcase(float width, float height, float aside = 0)
    {
        this.Sized(width, height);
        var lawnWidth = Math.Max(width, height * LawnShape);
        building.Add(picture.Fill(), grey.Fill());
        Add(new Node
        {
            new Picture("building-lawn") { PreserveAspect = false, DrawnWidth = lawnWidth }.AtCenter(0, 0, lawnWidth, lawnWidth / LawnShape),
            building.AtBottom(8, Math.Min(width - 40, height * 1.5f), height - 16),
        }.Fill().Clipped(24));
        building.Position += new Vector2(aside, 0);
    }

    public void Show(VillageBuilding shown, bool isLocked = false)
    {
        picture.Address = isLocked ? "" : shown.Picture;
        grey.Show(isLocked ? shown.Picture : "", PaintedPicture.Darkened);
    }

    public void Hop() => building.Pop(1.07f);
}
