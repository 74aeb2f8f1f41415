namespace Velmorin.Client.Ui;

/// <summary>The cards of some rewards side by side, as rows of lists have them: <c>rewards.Show(quest.Rewards)</c>.</summary>
public sealed class RewardList(GameUi ui, float cardWidth = RewardCard.InRow, float gap = 16) : Row(gap)
{
    public void Show(IEnumerable<RewardBase> rewards, RewardVisual.VisualState state = RewardVisual.VisualState.Normal) =>
        this.Show(rewards, () => new RewardVisual(ui, cardWidth), (card, reward) => card.Init(reward, state));
}
