namespace Velmorin.Client.Ui;

/// <summary>The red dot with "!" at a corner. Now and then it hops, so that it is seen.</summary>
public sealed class NotificationDot : Stack
{
    const double Rest = 4;

    Tween? hops;

    public NotificationDot()
    {
        (Height, MinWidth, Padding, ChildAlign) = (32, 32, new(9, 0), Align.Center);
        Floats = true;
        this.On(Shapes.NotificationDot);
        Add(new Label(Texts.Badge, "!"));
    }

    protected override void OnEnabled()
    {
        Scale = new(1);
        hops = this.Play(new TweenSequence().Pause(Rest).Chain(this.ScaleTo(1.2f, 0.175, Ease.OutBack)).Chain(this.ScaleTo(1, 0.175, Ease.OutQuad)).Repeat());
    }

    protected override void OnDisabled() => hops?.Stop();
}
