/*
 * Shows one golden step with the value that unlocks it, drawn as a pinned row. The page picks the
 * step and calls Init on each scroll, so the row remembers what it shows and redraws only on a
 * change.
 */
namespace Velmorin.Client.Features;

/// <summary>The next golden step, pinned below the list.</summary>
public sealed class BankBattlePassGoldElement : PassStepView
{
    static readonly ShapeStyle band = new(Rounded.Bottom(32), Tone.Violet.Head) { TopLine = new(Colors.Gold, 5) };

    readonly GameUi ui;
    readonly Label unlockTMP = new Label(Texts.Title(36, Colors.Cream).InMiddle()).Shrinking();
    (BattlePassStepConfigData, string)? shown;

    public BankBattlePassGoldElement(GameUi ui) : base(ui)
    {
        (this.ui, TakesPointer) = (ui, true);
        Ground.Add(new Shape(band).Fill());
        Add(InColumn(unlockTMP.Sized(260, 100), ButtonAt));
    }

    /// <summary>Called for every move of the list.</summary>
    public void Init(BattlePassStepConfigData step, BattlePassServerData pass)
    {
        // The left side is read before the assignment on the right, so this compares old with new
        // and stores the new in one go. On the first call shown is null and the row is drawn.
        if (shown == (shown = (step, pass.OverrideRewardId))) return;
        ShowStep(step, pass, Shapes.Price, RewardVisual.VisualState.Normal, RewardVisual.VisualState.Normal);
        unlockTMP.Text = ui.Localization.GetTranslation("#battle_pass_gold_unlock_text", step.StepValue.Short());
    }
}
