namespace Velmorin.Client.Ui;

/// <summary>The whole screen as a window: a main screen over its picture, or something that floats over a veil. It fades in and out.</summary>
public sealed class FullScreen : Node, IWindowFrame
{
    /// <param name="picture">Address of the backdrop.</param>
    /// <param name="veil">Darkens what lies behind, where there is no backdrop.</param>
    public FullScreen(string? picture = null, SKColor? veil = null)
    {
        this.Fill();
        TakesPointer = true;
        if (picture is not null) Add(new Picture(picture) { PreserveAspect = false }.Fill());
        if (veil is { } color) Add(new Veil(color));
        this.When(UIStateChanger.OnState, alpha: 1, of: StateChanger);
    }

    public UIStateChanger StateChanger { get; } = new() { DefaultTransitionTime = Motion.Change.Seconds };
}
