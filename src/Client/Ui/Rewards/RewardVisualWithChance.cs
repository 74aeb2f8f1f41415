namespace Velmorin.Client.Ui;

/// <summary>A card over the chance to draw it.</summary>
public class RewardVisualWithChance : Column
{
    readonly RewardVisual reward;
    readonly Label chance = new(Texts.Strong(26, Colors.DeepSea).InMiddle());

    /// <param name="onDark">With light digits.</param>
    public RewardVisualWithChance(GameUi ui, float width = RewardCard.Normal, bool onDark = false) : base(12, Align.Center)
    {
        Add(reward = new RewardVisual(ui, width), chance);
        if (onDark) chance.Color = Colors.Cream;
    }

    protected RewardVisual Visual => reward;

    /// <param name="share">0 to 1.</param>
    public void Init(RewardBase rewardBase, float share, RewardVisual.VisualState state = RewardVisual.VisualState.Normal)
    {
        chance.Text = share.Percent();
        reward.Init(rewardBase, state);
    }
}
