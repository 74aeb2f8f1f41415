namespace Velmorin.Client.Ui;

/// <summary>The whole screen as a window: a main screen over its picture, or something that floats over a veil. It fades in and out.</summary>
public sealed class FullScreen : Node, IWindowFrame
{
    /// <param name="picture">Address of the backdrop. For one that changes, let a <see cref="Backdrop"/> be the first child.</param>
    /// <param name="veil">Darkens what lies behind, where there is no backdrop.</param>
    /// <inheritdoc cref="Ui.Backdrop(string, float, Fill?, bool, bool)"/>
    public FullScreen(string? picture = null, SKColor? veil = null, float blur = 0, Fill? wash = null, bool vignette = false, bool topFade = false)
    {
        this.Fill();
        TakesPointer = true;
        if (picture is not null) Add(new Backdrop(picture, blur, wash, vignette, topFade));
        if (veil is { } color) Add(new Veil(color));
        this.When(UIStateChanger.OnState, alpha: 1, of: StateChanger);
    }

    public UIStateChanger StateChanger { get; } = new() { DefaultTransitionTime = Motion.Change.Seconds };
}
