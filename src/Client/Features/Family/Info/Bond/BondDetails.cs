/*
 * Shows a housemate's skill, the ambassador rarity and three bars of needs. Init takes a bond to
 * compare with: given the present one, the texts tell what there is; given another, they tell what
 * changes. The bars don't follow that choice and measure the way from the present bond to the
 * next.
 */
namespace Velmorin.Client.Features;

/// <summary>What a bond gives, and how far the player is with the three things that the next one asks for.</summary>
public sealed class BondDetails(GameUi ui) : Column(8)
{
    readonly SkillDisc skillIcon = new(size: 92, tone: Tone.Rose);
    readonly Label skillName = new Label(Texts.RowTitle).Shrinking();
    readonly Label skillDescription = new Label(Texts.Body with { Size = 24, LineHeight = 32 }).Shrinking();
    readonly Label ambassadorRarity = new Label(Texts.Body with { Size = 24, LineHeight = 32 }).Shrinking();
    readonly NeedBar intimacy = Bar(CommonSprites.IntimacyIcon, "#character_intimacy");
    readonly NeedBar blessingPower = Bar(CommonSprites.BlessingPowerIcon, "#character_blessing_power");
    readonly NeedBar familyCount = Bar("house-with-garden", "#home_housemates");

    /// <param name="compared">The bond that there is, or the one whose changes are shown.</param>
    public void Init(FamilyCharacter member, FamilyBond compared)
    {
        // Needs a housemate whose Owned is set; with null this line throws.
        var (profile, module, bond) = (ui.Player.Profile, member.Module, member.Owned!.Bond);
        // If no skill is found, its icon and texts are left as they are, while the rarity and the
        // bars are still filled.
        if (ui.FindSkill(member.Config.SkillId) is { } skill)
        {
            var (now, then) = (LevelAt(bond), LevelAt(compared));
            skillIcon.Icon = skill.Icon;
            skillName.Text = ui.Localization.GetTranslation("#family_info_bond_skill_name", ui.FromTo(now.Digits(), then.Digits()), ui.NameOf(skill));
            skillDescription.Text = now == then ? ui.Describe(skill, now, isFixed: true) : ui.DescribeChange(skill, now, then);

            // With an initial level of 1 and two upgrades counted at a bond, the skill stands at
            // level 3 there.
            int LevelAt(FamilyBond step) => skill.LevelInitial + member.Config.GetSkillUpgradesAt(step);
        }
        ambassadorRarity.Text = ui.Localization.GetTranslation("#family_info_ambassador_rarity", ui.FromTo(GradeAt(bond), GradeAt(compared)));

        // Starts from the present bond even when compared is the next one, or the upgrade window
        // would show the needs of one step too far. Where there is no requirement, the three needs
        // become zero.
        var needs = module.GetBondRequirement(profile, FamilyModule.GetNextBond(bond)) ?? new(0, 0, 0);
        intimacy.Show(member.Intimacy, (ulong)needs.Intimacy);
        blessingPower.Show(member.BlessingPower, (ulong)needs.BlessingPower);
        familyCount.Show((ulong)profile.Family.Collection!.Count, (ulong)needs.TotalFamily);

        string GradeAt(FamilyBond step) => BondTexts.Grade(ui, module.GetAmbassadorRarity(profile, step));
    }

    static NeedBar Bar(string icon, string name) => new(icon, name, Tone.Rose.Chosen) { MetFill = Colors.Plus };

    protected override Node Layout()
    {
        Add(new Row(20) { skillIcon, new Column(2) { skillName, skillDescription, ambassadorRarity }.Growing() }.Padded(new(20, 16)).On(Shapes.RoseCard));
        return new Column { intimacy, blessingPower, familyCount }.Padded(new(6, 4, 6, 0));
    }
}
