namespace Velmorin.Client.Ui;

/// <summary>A key of the keyboard, beside what it does.</summary>
public sealed class KeyCap : Stack
{
    public KeyCap(string key)
    {
        (Height, Padding, ChildAlign) = (34, new(12, 0), Align.Center);
        this.On(Shapes.KeyCap);
        Add(new Label(Texts.Badge, key) { Color = Colors.DeepSea });
    }
}
