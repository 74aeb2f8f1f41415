namespace Velmorin.SharedRules;

/// <summary>The rules' view of the player's language; the server has none.</summary>
public interface ILocalization
{
    bool TryGetTranslation(string? key, [NotNullWhen(true)] out string? text, params object[] args);

    /// <summary>The text of a key; the key itself when there is no text.</summary>
    string GetTranslation(string? key);

    /// <summary>Picks the word forms that fit the numbers in a text.</summary>
    string ApplyEndings(string text);
}
