namespace Velmorin.Client.Ui;

/// <summary>Tells what a reward is: <c>tooltips.ShowTooltip&lt;RewardTooltipView, RewardBase&gt;(reward, card)</c>.</summary>
public sealed class RewardTooltipView(GameUi ui) : ThingTooltipView<RewardBase>
{
    readonly RewardVisual rewardVisual = new(ui, RewardCard.Small) { Interactable = false };

    protected override Node Layout() => Beside(rewardVisual);

    protected override Task InitContent()
    {
        rewardVisual.Init(Data);
        Write(ui.WordsOf(Data));
        return Task.CompletedTask;
    }
}
