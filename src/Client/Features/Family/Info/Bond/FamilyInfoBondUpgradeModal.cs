/*
 * Sets the present bond beside the next one, tells what changes between them, and carries out the
 * step. PrepareForShow reads the bonds and stores in the button's LooksReady whether the needs are
 * met; OnUpgradeBond goes by that answer. The sound, the caller's Done and the closing follow only
 * when the command succeeds, otherwise the window stays.
 */
namespace Velmorin.Client.Features;

/// <summary>Says what the next bond changes, and makes it so.</summary>
public sealed class FamilyInfoBondUpgradeModal(GameUi ui) : UIWindowBase<FamilyInfoBondUpgradeModal.ShowData>
{
    public sealed record ShowData(FamilyCharacter Member, Action Done) : IShows<FamilyInfoBondUpgradeModal>;

    readonly BondEmblem oldBond = new(230);
    readonly BondEmblem newBond = new(290);
    readonly BondDetails details = new(ui);
    readonly UIButton upgradeButton = Buttons.Main("#upgrade", CharacterPage.FootButton).AnswersEnter();

    protected override void OnCreated() => upgradeButton.SetOnClickAction(OnUpgradeBond);

    protected override void PrepareForShow()
    {
        var owned = Data.Member.Owned!;
        var next = FamilyModule.GetNextBond(owned.Bond);
        (oldBond.Bond, newBond.Bond) = (owned.Bond, next);
        // Passing the next bond turns the texts into a comparison with the present one.
        details.Init(Data.Member, next);
        // This is the test behind the bond page's dot, so the page and the window agree on whether
        // the step can be taken.
        upgradeButton.LooksReady = Data.Member.Badges.BondFamilyBadge(ui.Player.Profile, owned);
    }

    void OnUpgradeBond()
    {
        // A second tap while the window goes must not take the step after this one.
        if (!IsAtRest) return;
        if (!upgradeButton.LooksReady)
        {
            ui.Refuse("#family_bond_requirements_not_met_flytext");
        }
        else if (ui.Player.Execute(new FamilyUpgradeBondCommand { Id = Data.Member.Id }))
        {
            this.PlaySound("rank_up");
            // For the bond page this is Celebrate, which sets its window up again and lets the
            // emblem beat.
            Data.Done();
            HideWindow();
        }
    }

    protected override Node Layout() => new Dialog("#family_bond_deeper", width: 826, height: 984, gap: 16, tone: Tone.Rose)
    {
        new Node
        {
            new Showcase(Tone.Rose, lightAt: new(0.73f, 0.4f)).Fill(),
            oldBond.AtBottomLeft(14, 16, 310),
            new Picture("arrow-right-bold") { Tint = Colors.Cream }.AtCenter(-36, 24, 56, 56),
            newBond.AtBottomRight(14, 12, 380),
        }.Growing(),
        details,
        upgradeButton,
    };
}
