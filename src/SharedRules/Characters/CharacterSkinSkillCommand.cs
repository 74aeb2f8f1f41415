using static System.FormattableString;

namespace Velmorin.SharedRules;

/// <summary>Buys levels of a skin's skill, for a fellow or a family member.</summary>
public abstract class CharacterSkinSkillCommand : CommandDataBase
{
    public string Id = "";
    public string SkinId = "";

    /// <summary>The slot of the skin that carries the skill.</summary>
    public string SkillId = "";

    public int Levels;

    public override string ToString() =>
        Invariant($"Id:\"{Id}\", SkinId:\"{SkinId}\", SkillId: \"{SkillId}\", Levels:{Levels}");
}
