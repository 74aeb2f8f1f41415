namespace Velmorin.SharedRules;

/// <summary>What all commands about one skin carry.</summary>
public abstract class CharacterSkinCommand : CommandDataBase
{
    public string SkinId = "";

    /// <summary>The fellow or family member, whom each kind of command names in a field of its own.</summary>
    public abstract string CharacterId { get; }
}
