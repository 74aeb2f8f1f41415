namespace Velmorin.Client.Features;

/// <summary>One of the fixed buttons at home: a thing on its own colour, over its name.</summary>
public sealed class HomeTile : UIButton
{
    public const float TileWidth = 176, TileHeight = 172;

    public static readonly Hue Green = new(0x9BE08A, 0x55B255, 0x3B8A45), Red = new(0xFFA08A, 0xEE5A4C, 0xB8343A), Pink = new(0xF7A8CC, 0xD966A0, 0xA03C72);
    public static readonly Hue Blue = new(0x9AD2FA, 0x4E9FE8, 0x1F5FA6), Violet = new(0xC9A0EE, 0x9460D2, 0x55309A), Yellow = new(0xFFDF7A, 0xF7A52C, 0xC47A14);

    const float Radius = 28, Frame = 5, Foot = 48;

    readonly string name;

    public HomeTile(string picture, string name, Hue hue)
    {
        this.name = name;
        (PressedScale, Width, Height) = (0.94f, TileWidth, TileHeight);
        var card = new ShapeStyle(Radius, Colors.Panel)
        {
            Outline = new(Colors.White, Frame),
            Edge = new(Colors.Hex(hue.Edge), 8),
            Shadow = new(Colors.Shade(0.3f), 20, 12),
        };
        var ground = new ShapeStyle(Rounded.Top(Radius - Frame), new Fill(Colors.Hex(hue.Top), Colors.Hex(hue.Bottom)));
        Add(new Shape(card).Fill());
        Add(new Shape(ground) { new Picture(picture) { DrawnWidth = 116 }.AtCenter(0, 0, 116, 108) }.Fill(new Padding(Frame, Frame, Frame, Foot)));
        Add(new Label(Texts.Strong(23, Colors.DeepSea).InMiddle() with { LineHeight = 23 }, name).Shrinking().FillBottom(Foot - 2, 2, margin: 6));
    }

    /// <summary>It has just come.</summary>
    public void Greet()
    {
        Add(new Opening(name, above: 120));
        this.Pop(1.12f);
    }

    public sealed record Hue(uint Top, uint Bottom, uint Edge);
}
