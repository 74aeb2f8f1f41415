namespace Velmorin.Client.Features;

/// <summary>Names the last find. It stays until the next one.</summary>
public sealed class BarrelEventWindowSmallRewardPopup : Row
{
    const float MoveY = 100;
    const float RestingHeight = 12;

    readonly GameUi ui;
    readonly RewardVisual rewardVisual;
    readonly Label rewardText = new(Texts.Title(34, Colors.Cream));
    Tween? tween;

    public BarrelEventWindowSmallRewardPopup(GameUi ui) : base(22)
    {
        (this.ui, rewardVisual, BlocksPointer, Active) = (ui, new(ui, RewardCard.InRow), false, false);
        this.AtBottom(RestingHeight).Padded(new(22, 10, 34, 14)).On(Shapes.DarkBox);
        Add(rewardVisual, rewardText);
    }

    public void ShowPopup(RewardBase reward)
    {
        tween?.Stop();
        rewardVisual.Init(reward);
        rewardText.Text = ui.WordsOf(reward).Name;
        (Active, Alpha, Position) = (true, 0, new(0, RestingHeight - MoveY));
        this.PlaySound(Sounds.Reward(FellowRarity.R));
        tween = this.Play(new TweenSequence()
            .Chain(this.MoveYTo(RestingHeight, Motion.Progress.Seconds, Ease.OutBack))
            .Together(this.FadeTo(1, Motion.Change.Seconds)));
    }
}
