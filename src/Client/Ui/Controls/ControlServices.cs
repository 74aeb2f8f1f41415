using Velmorin.Client.Ui.Blurring;
using Velmorin.Engine;

namespace Velmorin.Client.Ui.Controls;

/// <summary>What the controls of one game share. Whoever starts the game fills it; without it buttons are silent.</summary>
public sealed class ControlServices
{
    /// <summary>Plays the sound of that name.</summary>
    public Action<string>? PlaySound { get; set; }

    public void Play(string sound)
    {
        if (sound.Length > 0) PlaySound?.Invoke(sound);
    }

    public PointerCursorController? Cursor { get; set; }

    /// <summary>Softens the screen behind windows; without it a veil alone lies there.</summary>
    public DualKawaseBlur? Blur { get; set; }

    public static ControlServices Of(Game game) => game.Root.Extra<ControlServices>();
}
