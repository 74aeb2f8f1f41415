namespace Velmorin.Client.Ui.Controls;

public enum CursorLook { Normal, Hover, Click }

/// <summary>Shows another mouse cursor over whatever can be pressed, and while it is pressed.</summary>
/// <param name="show">Gives the window its cursor.</param>
public sealed class PointerCursorController
{
    readonly Action<CursorLook> show;
    CursorLook current = CursorLook.Normal;
    bool clicks;

    public PointerCursorController(Action<CursorLook> show)
    {
        this.show = show;
        Apply();
    }

    public void ToggleHover(bool on)
    {
        current = on ? CursorLook.Hover : CursorLook.Normal;
        Apply();
    }

    public void ToggleClick(bool on)
    {
        clicks = on;
        Apply();
    }

    void Apply() => show(clicks ? CursorLook.Click : current);
}
