namespace Velmorin.Client.Ui;

/// <summary>Darkens what lies behind a window, blurs it soon after, and keeps the pointer from it.</summary>
public sealed class Veil : Shape
{
    public Veil(SKColor color) : base(new ShapeStyle(Form.Rectangle, color))
    {
        this.Fill();
        TakesPointer = true;
    }

    protected override void OnCreated()
    {
        if (ControlServices.Of(Game).Blur is not null) Add(new UIBlurredScreencap { Veil = Style.Fill.From });
    }
}
