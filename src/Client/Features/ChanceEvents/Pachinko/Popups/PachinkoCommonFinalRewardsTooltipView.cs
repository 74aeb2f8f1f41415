namespace Velmorin.Client.Features;

/// <summary>What a ball can find in a chest. A tap on a card tells more.</summary>
public sealed class PachinkoCommonFinalRewardsTooltipView(GameUi ui, Tooltips tooltips) : TooltipView<List<RewardBase>>
{
    readonly Row rewardContainer = new(20);

    protected override Node Layout() => rewardContainer.Padded(6);

    protected override Task InitContent()
    {
        rewardContainer.Show(Data, () => new RewardVisual(ui, RewardCard.Small), (card, reward) =>
            card.Init(reward, onClick: _ => Life.Start(() => tooltips.ShowTooltip<RewardTooltipView, RewardBase>(reward, card))));
        return Task.CompletedTask;
    }
}
