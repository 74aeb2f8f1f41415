namespace Velmorin.Client.Shell;

/// <summary>The overlay that ends a failed game, as the rooms below the screen know it.</summary>
public interface IErrorOverlay
{
    bool IsShownAndActive { get; }

    event Action? Shown;

    /// <param name="details">Stands below the text of the key.</param>
    void Show(string textKey, bool showSupport = true, bool isErrorLogType = true, string details = "");
}
