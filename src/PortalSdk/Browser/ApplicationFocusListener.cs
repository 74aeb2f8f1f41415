namespace Velmorin.PortalSdk.Browser;

/// <summary>Tells the SDK when the player leaves the game's window and comes back.</summary>
public sealed class ApplicationFocusListener
{
    public event Action<bool>? FocusChanged;

    /// <summary>To be called by the program, on its main thread, each time its window gains or loses focus.</summary>
    public void OnApplicationFocus(bool hasFocus) => FocusChanged?.Invoke(hasFocus);
}
