namespace Velmorin.Client.Ui;

/// <summary>What the controls of one game share. Whoever starts the game fills it; what is missing is left out.</summary>
public sealed class ControlServices
{
    /// <summary>For whoever isn't made by the container; see also <see cref="SfxPlayer"/>.</summary>
    public SoundManager? Sound { get; set; }

    public PointerCursorController? Cursor { get; set; }

    /// <summary>Softens the screen behind windows; without it a veil alone lies there.</summary>
    public DualKawaseBlur? Blur { get; set; }

    public static ControlServices Of(Game game) => game.Root.Extra<ControlServices>();
}
