namespace Velmorin.Client.Ui;

/// <summary>The red dot at a corner: "!" or a number. Now and then it hops, so that it is seen.</summary>
public sealed class NotificationDot : Stack
{
    const double Rest = 4;

    readonly Label text = new(Texts.Badge, "!");
    Tween? hops;

    public NotificationDot()
    {
        (Height, MinWidth, Padding, ChildAlign) = (32, 32, new(9, 0), Align.Center);
        Floats = true;
        this.On(Shapes.NotificationDot);
        Add(text);
    }

    public string Text
    {
        get => text.Text;
        set => text.Text = value;
    }

    protected override void OnEnabled()
    {
        Scale = new(1);
        hops = this.Play(new TweenSequence().Pause(Rest).Chain(this.ScaleTo(1.2f, 0.175, Ease.OutBack)).Chain(this.ScaleTo(1, 0.175, Ease.OutQuad)).Repeat());
    }

    protected override void OnDisabled() => hops?.Stop();
}
