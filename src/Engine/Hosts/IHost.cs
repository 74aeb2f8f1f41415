using System.Numerics;

namespace Velmorin.Engine;

/// <summary>What carries a game: a window on a desktop, or nothing at all in a test.</summary>
public interface IHost
{
    string Clipboard { get; set; }

    ISound Sound { get; }

    IBrowser Browser { get; }

    /// <summary>A field began or ended taking text: the system shows or hides its input method.</summary>
    void TextInputChanged(ITextTarget? target);

    /// <summary>Gives the mouse another picture; null brings back the system's.</summary>
    /// <param name="hotSpot">The pixel that points, from the upper left corner.</param>
    void ShowCursor(Sprite? picture, Vector2 hotSpot)
    {
    }

    /// <summary>True while the player is elsewhere: what only moves to look alive may stand still.</summary>
    bool Rests { get; }

    /// <summary>The longest time between the two presses of a double click.</summary>
    double DoubleClickSeconds => 0.5;

    /// <summary>True where background work runs inside the call that starts it, as in tests.</summary>
    bool WorksInline => false;
}
