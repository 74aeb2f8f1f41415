namespace Velmorin.Client.Features;

/// <summary>Somebody wearing an item, on a small ground of its own. What is locked lies in blue shadow.</summary>
sealed class WardrobePicture : Node
{
    static readonly Fill lit = new(Colors.Hex(0xD2F5EE), Colors.Hex(0x7FD0CB));
    static readonly Fill shaded = new(Colors.Hex(0x8E9CC0), Colors.Hex(0x5A6B96));

    /// <summary>Of a whole figure's picture, for its height.</summary>
    const float FigureWidth = 720 / 1020f;

    readonly Shape ground = new(new(Form.Rectangle, lit));
    readonly Picture open;
    readonly PaintedPicture dark = new();

    /// <param name="height">Of the ground.</param>
    /// <param name="zoom">Above 1 it shows the upper part of a whole figure.</param>
    public WardrobePicture(float radius, float height, float zoom = 1)
    {
        // Faces and busts are square.
        open = new() { DrawnWidth = zoom > 1 ? height * zoom * FigureWidth : height };
        var frame = new Node { open.Fill(), dark.Fill() }.Fill();
        // A figure has air above its head, which goes when it is enlarged.
        var (more, air) = (zoom - 1, zoom > 1 ? zoom * 0.07f : 0);
        (frame.AnchorMin, frame.AnchorMax) = (new(-more / 2, air - more), new(1 + more / 2, 1 + air));
        Add(ground.Fill(), frame);
        this.Clipped(radius);
    }

    public void Show(string address, bool isLocked = false)
    {
        ground.Style = new(Form.Rectangle, isLocked ? shaded : lit);
        open.Address = isLocked ? "" : address;
        dark.Show(isLocked ? address : "", PaintedPicture.Darkened);
    }
}
