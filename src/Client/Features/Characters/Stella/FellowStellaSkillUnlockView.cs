/*
 * Shows a still locked skill at its initial level, tagged with the rarity that opens it.
 */
namespace Velmorin.Client.Features;

/// <summary>A skill that a higher rarity will open.</summary>
public sealed class FellowStellaSkillUnlockView : SkillRow
{
    readonly RarityTag rarity;

    /// <summary>
    /// The tag is made first, so that the base row and the field hold the same instance.
    /// </summary>
    public FellowStellaSkillUnlockView() : this(new RarityTag())
    {
    }

    FellowStellaSkillUnlockView(RarityTag rarity) : base(rarity) => this.rarity = rarity;

    public void Init(GameUi ui, SkillData skill, FellowRarity opensAt)
    {
        Init(skill.Icon, ui.NameOf(skill), ui.Describe(skill, skill.LevelInitial), "#new_skill", isLocked: true);
        rarity.Rarity = opensAt;
        Ground = new(22, Tone.Violet.Soft) { Edge = new(Tone.Violet.SoftEdge, 4) };
    }
}
