namespace Velmorin.Client.Features;

/// <summary>One step of a pass in the columns of the list: its mark, the free reward and the golden ones.</summary>
public abstract class PassStepView : Node
{
    public const float RowHeight = 142;

    /// <summary>The middles of the columns.</summary>
    public const float MarkAt = 124, FreeAt = 324, PremiumAt = 580, ButtonAt = 870;

    const int PremiumRewardsCount = 2;

    readonly Shape mark = new(MarkOf(Shapes.Price));
    readonly Label stepTMP = new Label(Texts.Title(32, Colors.Ink).InMiddle()).Shrinking();
    readonly RewardList freeRewardVisual, premiumRewardsVisuals;

    protected PassStepView(GameUi ui)
    {
        Height = RowHeight;
        (freeRewardVisual, premiumRewardsVisuals) = (new RewardList(ui, RewardCard.Small), new RewardList(ui, RewardCard.Small, 32));
        mark.Add(stepTMP.Fill(new Padding(10, 0)));
        Add(Ground.Fill(), InColumn(mark.Sized(116, 62), MarkAt), InColumn(freeRewardVisual, FreeAt), InColumn(premiumRewardsVisuals, PremiumAt));
    }

    /// <summary>For what lies behind the rewards.</summary>
    [field: Unnamed]
    protected Node Ground { get; } = new();

    protected static T InColumn<T>(T node, float middle) where T : Node
    {
        node.AtCenter(middle);
        node.AnchorMin = node.AnchorMax = new(0, 0.5f);
        return node;
    }

    protected void ShowStep(BattlePassStepConfigData step, BattlePassServerData pass, ButtonLook look, RewardVisual.VisualState free,
        RewardVisual.VisualState premium)
    {
        if (step.FreeRewards.Count > 1) LogUtil.LogError(this, $"Free rewards count > 1 ({step.FreeRewards.Count})");
        if (step.PremiumRewards.Count != PremiumRewardsCount) LogUtil.LogError(this, $"Premium rewards count != 2 ({step.PremiumRewards.Count})");
        (mark.Style, stepTMP.Color, stepTMP.Text) = (MarkOf(look), look.Text, step.StepValue.Short());
        freeRewardVisual.Show(BattlePassCommandProcessor.WithSkin(step.FreeRewards.Take(1), pass), free);
        premiumRewardsVisuals.Show(BattlePassCommandProcessor.WithSkin(step.PremiumRewards, pass), premium);
    }

    static ShapeStyle MarkOf(ButtonLook look) => new(Form.Pill, look.Fill) { Outline = new(Colors.White, 4), Edge = new(look.Edge, 4) };
}
