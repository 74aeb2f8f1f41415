namespace Velmorin.Engine;

/// <summary>The keys that the game knows. Letters that are typed into a field come as text, never from here.</summary>
public enum Key
{
    None,
    Escape, Enter, Space, Tab, Backspace, Delete, Home, End,
    Left, Right, Up, Down, PageUp, PageDown,
    A, B, C, D, E, F, G, H, I, J, K, L, M, N, O, P, Q, R, S, T, U, V, W, X, Y, Z,
    Digit0, Digit1, Digit2, Digit3, Digit4, Digit5, Digit6, Digit7, Digit8, Digit9,
    F1, F2, F3, F4, F5, F6, F7, F8, F9, F10, F11, F12,
    Shift, Control, Alt,
}

public static class Keys
{
    /// <summary>What actions call the key: "q", "1", "escape".</summary>
    public static string ControlName(this Key key) =>
        key is >= Key.Digit0 and <= Key.Digit9 ? (key - Key.Digit0).ToString() : key.ToString().ToLowerInvariant();
}
