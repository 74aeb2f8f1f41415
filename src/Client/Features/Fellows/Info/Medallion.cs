namespace Velmorin.Client.Features;

/// <summary>A page's most important number, on a dark disc with a golden rim.</summary>
public sealed class Medallion : Column
{
    public Medallion(string name, Label number, float size)
    {
        (Width, Height, Spread, Padding) = (size, size, Spread.Center, new(size * 0.1f, 0));
        this.On(new ShapeStyle(Form.Pill, new Fill(Colors.Teal, Tone.Sea.Box.To)) { Outline = new(Colors.Gold, 6) });
        Add(new Label(Texts.Strong(size > 200 ? 28 : 22, Colors.LightGold).InMiddle(), name).Shrinking(), number);
    }
}
