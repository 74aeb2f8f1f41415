namespace Velmorin.Client.Ui;

/// <summary>The card of a reward: <c>card.Init(reward)</c>. A tap tells what it is.</summary>
public class RewardVisual : UIButton
{
    public enum VisualState { Normal, Fade, Claimed, Locked }

    readonly GameUi ui;
    Action<RewardBase>? customOnClick;

    /// <inheritdoc cref="RewardCard(float, bool)"/>
    public RewardVisual(GameUi ui, float width = RewardCard.Normal, bool square = false)
    {
        (this.ui, Card, PressedScale) = (ui, new RewardCard(width, square), 0.96f);
        (Width, Height) = (Card.Width, Card.Height);
        Add(Card);
        SetOnClickAction(OnClick);
    }

    [field: Unnamed]
    public RewardCard Card { get; }

    public RewardBase? Reward { get; private set; }

    public FellowRarity Rarity { get; private set; }

    /// <param name="onClick">Takes the place of what a tap usually does.</param>
    public void Init(RewardBase reward, VisualState state = VisualState.Normal, Action<RewardBase>? onClick = null)
    {
        var (rewards, profile) = (ui.Player.Rules.RewardsApplier, ui.Player.Profile);
        var count = reward.Count;
        var isSingle = reward.IsPerson;
        var isPerson = isSingle || reward.Kind is RewardType.FellowBuff or RewardType.FamilyBuffIntimacy or RewardType.FamilyBuffBlessing;
        (Reward, customOnClick, Rarity) = (reward, onClick, rewards.GetRarity(profile, reward));
        Card.Init(Rarity, rewards.GetRewardIcon(profile, reward) ?? "", isSingle ? "" : "×" + count.Short(), isPerson);
        (Card.IsFaded, Card.IsClaimed, Card.IsLocked) = (state is VisualState.Fade or VisualState.Claimed, state == VisualState.Claimed, state == VisualState.Locked);
    }

    public void OnClick()
    {
        if (Reward is not { } reward) return;
        if (customOnClick is not null) customOnClick(reward);
        else ShowDetails(ui, reward);
    }

    /// <summary>Opens the window that tells all about a reward, if its kind has one.</summary>
    public static void ShowDetails(GameUi ui, RewardBase reward)
    {
        switch (reward.Kind)
        {
            case RewardType.Artifact: ui.Go(new Doors.Artifact(reward.RewardId)); break;
            case RewardType.Resource or RewardType.CustomizationItem or RewardType.InteractiveSceneAction:
                if (SkinReward.Parse(reward.RewardId) is { } skin) skin.Show(ui);
                else ui.Show(new ResourcesInfoWindow.ShowData(reward));
                break;
            default: ui.GoToPerson(reward); break;
        }
    }
}
