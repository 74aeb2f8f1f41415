namespace Velmorin.Client.Ui;

/// <summary>A strip of a picture across a dialog; what is added stands on it.</summary>
public sealed class PictureStrip : Node
{
    /// <param name="picture">With its size and its place behind the strip.</param>
    /// <param name="shade">Rises from the lower edge.</param>
    public PictureStrip(float height, Node picture, SKColor? shade = null)
    {
        Height = height;
        this.Clipped(24);
        Add(picture);
        if (shade is { } color) Add(new Shape(new ShapeStyle(Form.Rectangle, new Fill(color.WithAlpha(30), color))).Fill());
    }
}
