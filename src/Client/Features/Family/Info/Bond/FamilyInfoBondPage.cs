/*
 * Shows the present bond as a beating emblem with its details and a button towards the next one.
 * The page doesn't upgrade by itself: the button opens FamilyInfoBondUpgradeModal, which calls
 * Celebrate once the command has gone through. Refresh draws everything anew from Owned.
 */
namespace Velmorin.Client.Features;

/// <summary>How close a housemate is, what that gives, and what the next bond asks for.</summary>
public sealed class FamilyInfoBondPage(GameUi ui) : FamilyInfoPageView(ui, "#label_page_bond", "heart-fill")
{
    const double BeatSeconds = 2;

    readonly BondEmblem bondLabel = new(290);
    readonly BondDetails details = new(ui);
    readonly UIButton bondInfoButton = Buttons.Round("question-bold", size: 64);
    readonly UIButton upgradeButton = Buttons.Main("#upgrade", FootButton);

    public override bool HasDot => Member.Badges.BondFamilyBadge(Profile, Owned);

    /// <summary>
    /// At the end of the ladder GetNextBond gives back the bond that it was given, so equality
    /// means that no step is left.
    /// </summary>
    bool IsDeepest => FamilyModule.GetNextBond(Owned.Bond) == Owned.Bond;

    protected override void OnCreated()
    {
        bondInfoButton.SetOnClickAction(() => Ui.Windows.Show<BigInfoWindow, string>(BondTexts.Steps(Ui, Member.Config, Owned.Bond)));
        upgradeButton.SetOnClickAction(() =>
        {
            // Asked at each tap, since the bond may have deepened after the handler was set. Unmet
            // needs don't keep the window shut; it opens to show them, and refuses there.
            if (IsDeepest) Ui.Refuse("#family_max_bond_flytext");
            else Ui.Show(new FamilyInfoBondUpgradeModal.ShowData(Member, Celebrate));
        });
    }

    protected override void OnEnabled() => WhileActive.Every(BeatSeconds, () => bondLabel.Beat());

    public override void Refresh()
    {
        bondLabel.Bond = Owned.Bond;
        details.Init(Member, Owned.Bond);
        upgradeButton.InitCenteredText(IsDeepest ? "#max_level" : "#upgrade");
        // The same test drives the tab's dot, the button's look and its badge, so the three agree.
        upgradeButton.LooksReady = HasDot;
        upgradeButton.SetBadgeState(HasDot);
    }

    void Celebrate()
    {
        Window.Reinit();
        bondLabel.Beat(1.4f);
        InfoWindow.CommonDataView.Rejoice("cheer");
    }

    protected override Node Layout() => Parts(
        InHead(bondInfoButton, 64),
        new Node
        {
            new Showcase(Tone.Rose).Fill(),
            new Confetti(3, hearts: true).At(50, 30, 140, 230),
            new Confetti(3, hearts: true).AtTopRight(50, 30, 140, 230),
            bondLabel.AtCenter(),
        }.Growing(),
        details,
        upgradeButton);
}
