/*
 * Turns a blessing skill into the texts, lock state and price of one row.
 */
namespace Velmorin.Client.Features;

/// <summary>A blessing skill with the price of its next level, or with what opens it.</summary>
public sealed class FamilyInfoBlessingSkillView() : PricedSkillRow(Tone.Rose)
{
    public void Init(GameUi ui, FamilyBlessingSkill shown, Action<PriceConfig> buy)
    {
        var (skill, level, isUnlocked, lockReason, price) = shown;
        // The lock is asked first. In an open skill a null price means the highest level,
        // described alone; otherwise level 3 is described together with its value at level 4.
        var description = !isUnlocked ? lockReason
            : price is null ? ui.Describe(skill, level, isFixed: true)
            : ui.Localization.GetTranslation("#family_info_blessing_skill_description", ui.Describe(skill, level), ui.ValueOf(skill, level + 1));
        Init(skill.Icon, ui.Localization.GetTranslation("#family_info_blessing_skill_name", level, ui.NameOf(skill)), description,
            isUnlocked && price is null ? "#max_level" : "", !isUnlocked);
        Name = skill.Id;
        Offer(ui, price, buy);
    }
}
