namespace Velmorin.Client.Ui;

/// <summary>A time that runs out, over a picture: "Ends in 1d 14h".</summary>
public sealed class TimerCapsule : Row
{
    readonly Label text = new(Texts.Timer);

    public TimerCapsule() : base(12)
    {
        (Height, Padding) = (60, new(18, 0, 26, 0));
        this.On(Shapes.Capsule);
        Add(new Picture("clock-fill") { Tint = Colors.Gold }.Sized(34, 34), text);
    }

    public string Text
    {
        get => text.Text;
        set => text.Text = value;
    }
}
