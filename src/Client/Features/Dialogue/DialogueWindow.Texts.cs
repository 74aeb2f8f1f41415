namespace Velmorin.Client.Features;

partial class DialogueWindow
{
    /// <summary>The caller's variables and those that choices have set. Each dialogue begins with the caller's alone.</summary>
    public OrderedDictionary<string, string?> CurrentDialogueVariables { get; } = [];

    public void SetVariable(string key, string? value) => CurrentDialogueVariables[key] = value;

    /// <summary>Puts in the player's name and the variables; a "%key%" that nobody has set stays.</summary>
    public string ReplaceVariables(string? text)
    {
        if (text is null || !text.Contains('%')) return text ?? "";
        text = text.WithNameOf(dependencies.Player);
        foreach (var (key, value) in CurrentDialogueVariables) text = text.Replace($"%{key}%", value);
        return text;
    }

    /// <summary>The text of a key with its variables put in. What doesn't begin with "#" is a text already.</summary>
    /// <remarks>No line names the argument. It only has them formatted as all texts with places are: "{{" is one brace.</remarks>
    public string GetLocalization(string? key) => ReplaceVariables(key is ['#', ..] ? Localization.GetTranslation(key, false) : key);
}
