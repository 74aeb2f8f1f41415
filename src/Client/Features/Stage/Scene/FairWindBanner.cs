namespace Velmorin.Client.Features;

/// <summary>Tells of a move that brought more experience.</summary>
public sealed class FairWindBanner : Node
{
    const double StaySeconds = 1.5;

    readonly TitleRibbon ribbon = new(ribbon: TitleRibbon.Teal, width: 480);
    Tween? fading;

    public FairWindBanner() => this.Fill().Add(ribbon.AtCenter());

    public string Text
    {
        set => ribbon.Text = value;
    }

    public void SlideIn()
    {
        Hide();
        Alpha = 1;
        ribbon.Arrive(new(160, 0));
        fading = this.Play(this.FadeTo(0, Motion.FloatingTextFade.Seconds, delay: StaySeconds));
    }

    public void Hide()
    {
        fading?.Stop();
        Alpha = 0;
    }
}
