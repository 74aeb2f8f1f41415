namespace Velmorin.SharedRules.Tests;

/// <summary>A language in which every text is its key.</summary>
sealed class KeysOnly : ILocalization
{
    public string GetTranslation(string? key) => key ?? "";

    public bool TryGetTranslation(string? key, [NotNullWhen(true)] out string? text, params object[] args) => (text = key) is not null;

    public string ApplyEndings(string text) => text;
}
