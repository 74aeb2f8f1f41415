namespace Velmorin.Client.Features;

partial class DialogueWindow
{
    const string PlayerNameToken = "%player_name%";

    /// <summary>The caller's variables and those that choices have set. Each dialogue begins with the caller's alone.</summary>
    public OrderedDictionary<string, string?> CurrentDialogueVariables { get; } = [];

    public void SetVariable(string key, string? value) => CurrentDialogueVariables[key] = value;

    /// <summary>Puts in the player's name and the variables; a "%key%" that nobody has set stays.</summary>
    public string ReplaceVariables(string? text)
    {
        if (text is null || !text.Contains('%')) return text ?? "";
        if (dependencies.Player.Profile.Profile.PlayerName is { Length: > 0 } name) text = text.Replace(PlayerNameToken, name.WithoutTags());
        foreach (var (key, value) in CurrentDialogueVariables) text = text.Replace($"%{key}%", value);
        return text;
    }

    /// <summary>The text of a key with its variables put in. What doesn't begin with "#" is a text already.</summary>
    public string GetLocalization(string? key) => ReplaceVariables(key is ['#', ..] ? Localization.GetTranslation(key, false) : key);
}
