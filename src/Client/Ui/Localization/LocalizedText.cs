using Velmorin.Engine.Scene;
using Velmorin.Engine.Text;

namespace Velmorin.Client.Ui.Localization;

/// <summary>A label for one of the game's texts, in the player's language. It is given a key, never a ready text.</summary>
public sealed class LocalizedText(TextStyle style, string localizationKey = "") : Label(style, localizationKey)
{
    /// <summary>An empty key leaves the text that was there.</summary>
    public void SetLocalizationKey(string key)
    {
        if (key.Length > 0) Text = key;
    }
}
