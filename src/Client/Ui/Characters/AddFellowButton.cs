namespace Velmorin.Client.Ui;

/// <summary>A place for a fellow: locked, free, or with the face of who is there.</summary>
public sealed class AddFellowButton : UIButton
{
    public AddFellowButton(float size = 142)
    {
        (Width, Height, PressedScale, Tile) = (size, size, 0.96f, new FaceTile(size));
        Add(Tile);
    }

    [field: Unnamed]
    public FaceTile Tile { get; }
}
