namespace Velmorin.Client.Ui;

/// <summary>The picture at the beginning of a row, on a soft square.</summary>
public sealed class IconTile : Node
{
    static readonly ShapeStyle tile = new(28, Colors.Sand);

    public IconTile(string icon = "", float size = 88)
    {
        (Width, Height) = (size, size);
        Picture = new Picture(icon);
        Add(new Shape(tile).Fill());
        Add(Picture.AtCenter(0, 0, size * 0.64f, size * 0.64f));
    }

    [field: Unnamed]
    public Picture Picture { get; }
}
