namespace Velmorin.SharedRules;

/// <summary>The pictures, animations and dialogues of a character or skin. Sheets keep it as JSON in one cell.</summary>
public sealed class CharacterAssetsData
{
    public string PreviewBig = "";
    public string PreviewSmall = "";
    public string AnimationBig = "";
    public string? SkinIcon;
    public string? InfoBackground;
    public string? InfoBackgroundVideo;
    public string? AcquireDialogue;
    public string? AfterAcquireDialogue;
    public List<CharacterTapReactionData>? TapReactions;

    public static CharacterAssetsData FromJson(string? json) => RulesJson.ReadOrNew<CharacterAssetsData>(json);

    public string ToJson(bool indented) => RulesJson.Write(this, indented);
}

public sealed class CharacterTapReactionData
{
    public string AnimationName = "";
    public string Phrase = "";
}
