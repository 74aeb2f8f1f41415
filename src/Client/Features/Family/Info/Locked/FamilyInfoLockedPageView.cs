namespace Velmorin.Client.Features;

/// <summary>What a housemate who isn't met yet would bring: the fellows they would bless, and their skill at each bond.</summary>
public sealed class FamilyInfoLockedPageView(GameUi ui) : CharacterLockedPageView(ui)
{
    readonly Column skillsView = new(14);
    readonly Column blessingSlotsContainer = new(10);
    readonly Label bondText = new(Texts.Body);

    protected override Node SkillsView => skillsView;

    protected override void RefreshSkills()
    {
        var config = ((FamilyCharacter)Character).Config;
        blessingSlotsContainer.Show(config.BlessingSlots, () => new FamilyInfoBlessingSlotView(), (row, slot) => row.Init(Ui, slot));
        bondText.Text = BondTexts.Steps(Ui, config);
    }

    protected override Node Layout()
    {
        skillsView.Add(new SectionRule("#family_blessed_fellows", Tone.Rose), blessingSlotsContainer);
        skillsView.Add(new SectionRule("#label_page_bond", Tone.Rose), new Stack { bondText }.Padded(new(28, 22)).On(Shapes.RoseCard));
        return base.Layout();
    }
}
