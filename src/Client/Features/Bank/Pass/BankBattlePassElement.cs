/*
 * Shows one step of the pass with a button whose text, colour and action depend on three facts:
 * step reached, step claimed, pass golden. Init derives all of it anew on each call, so a row can
 * be reused for another step. The claim and the offer themselves are left to the two callbacks
 * from the page.
 */
using static Velmorin.Client.Ui.RewardVisual;

namespace Velmorin.Client.Features;

/// <summary>A row of the pass's list, with the button that claims it or offers the golden pass.</summary>
public sealed class BankBattlePassElement : PassStepView
{
    /// <summary>
    /// Look of the step for those not yet reached; reached ones use Shapes.Second.
    /// </summary>
    static readonly ButtonLook ahead = new(Colors.Sand, Texts.Tab.Color, Colors.Track);

    readonly GameUi ui;
    readonly Action onClaimClick, onPremiumClick;
    [Unnamed] readonly Shape frame = new(Shapes.ClaimableCard with { Edge = null });
    readonly UIButton button = Buttons.Main(size: ButtonSize.Small with { Padding = 12 });
    readonly Row claimedContainer = Stamp.Claimed();

    public BankBattlePassElement(GameUi ui, Action onClaimClick, Action onPremiumClick) : base(ui)
    {
        (this.ui, this.onClaimClick, this.onPremiumClick) = (ui, onClaimClick, onPremiumClick);
        Ground.Add(new Shape(new ShapeStyle(Form.Rectangle, Colors.CardEdge)).AtBottomLeft(210, 0, 780, 2), frame.Fill(new Padding(204, 0, 4, 0)));
        Add(InColumn(button.Sized(216, 68), ButtonAt), InColumn(claimedContainer.Spreading(Spread.Center).Sized(216, 68), ButtonAt));
    }

    /// <param name="reminds">Today's dot for the golden pass.</param>
    public void Init(BattlePassStepConfigData step, bool isCompleted, bool isClaimed, BattlePassServerData pass, bool reminds)
    {
        var canClaim = isCompleted && !isClaimed;
        var state = isClaimed ? VisualState.Claimed : canClaim ? VisualState.Normal : VisualState.Fade;
        // Without the golden pass its rewards stay Locked, even on a step whose free reward is
        // claimed.
        ShowStep(step, pass, isCompleted ? Shapes.Second : ahead, state, pass.IsPremium ? state : VisualState.Locked);
        (frame.Active, claimedContainer.Active, button.Active) = (canClaim, isClaimed && pass.IsPremium, !(isClaimed && pass.IsPremium));
        // A claimed step without the golden pass turns into an orange offer to buy it. With the
        // golden pass the stamp replaces the button, so the same text is never seen there.
        button.InitCenteredText(canClaim ? "#button_claim" : isClaimed ? "#battle_pass_button_buy_premium" : "#battle_pass_get_progress");
        button.SetVisualState(canClaim ? UIButton.ButtonVisualState.Green : isClaimed ? UIButton.ButtonVisualState.Orange : UIButton.ButtonVisualState.Gray);
        button.SetBadgeState(canClaim || (reminds && !pass.IsPremium));
        // An unreached step offers the golden pass to those without it, and tells the others which
        // value unlocks it.
        button.SetOnClickAction(canClaim ? onClaimClick
            : !pass.IsPremium ? onPremiumClick
            : () => ui.Refuse(ui.Localization.GetTranslation("#battle_pass_gold_unlock_text", step.StepValue.Short())));
    }
}
