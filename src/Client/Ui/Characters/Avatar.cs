namespace Velmorin.Client.Ui;

/// <summary>A face in a ring: for players, and wherever a card would be too large.</summary>
public sealed class Avatar : Node
{
    static readonly ShapeStyle ring = new(Form.Pill, new Fill(Colors.Hex(0x8FD6D0), Colors.Hex(0x4FA9AE)))
    {
        Outline = new(Colors.Cream, 5),
        Shadow = new(Colors.Shade(0.3f), 12, 4),
    };

    readonly Picture portrait;

    /// <param name="isGrey">For somebody who isn't there yet.</param>
    public Avatar(float size = 118, bool isGrey = false)
    {
        // Portraits reach down to the chest; here only the head has room.
        var whole = size * 1.7f;
        portrait = isGrey ? new PaintedPicture() : new Picture { DrawnWidth = whole };
        (Width, Height) = (size, size);
        Add(new Shape(ring).Fill());
        Add(new Node { portrait.AtTop(size * -0.27f, whole, whole) }.Fill(5).Clipped(size / 2 - 5));
    }

    public string Address
    {
        set
        {
            if (portrait is PaintedPicture grey) grey.Show(value, image => Images.Grey(image, brightness: 1));
            else portrait.Address = value;
        }
    }
}
