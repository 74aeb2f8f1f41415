namespace Velmorin.Client.Features;

/// <summary>The nine barrels on their shelves and the cannonball. It shows breaks that have happened already.</summary>
public sealed class BarrelEventWindowBarrelsController : Node
{
    const double BeforeBreakDelay = 0.3;
    const double BreakClickCooldown = 0.1;
    const double ExplodeOtherBarrelsDelay = 0.7;
    const double ExplodeOtherBarrelSequenceDelay = 0.1;
    const double AfterExplodeRewardsDelay = 0.9;

    static readonly Vector2 cannonballStart = new(0, -700);

    static readonly Vector2[] feet =
    [
        new(820, 404), new(1100, 404),
        new(680, 680), new(960, 680), new(1240, 680),
        new(540, 956), new(820, 956), new(1100, 956), new(1380, 956),
    ];

    readonly List<BarrelView> barrelViews;
    [Unnamed] readonly Node shakeContainer = new();
    readonly Picture cannonball = new("barrel-cannonball") { Alpha = 0 };
    readonly BarrelEventWindowSmallRewardPopup smallRewardPopup;

    public BarrelEventWindowBarrelsController(GameUi ui)
    {
        barrelViews = [.. feet.Select((foot, index) => new BarrelView(ui, index, foot, tapped => BarrelClicked?.Invoke(tapped)))];
        smallRewardPopup = new(ui);
        shakeContainer.Add(barrelViews);
        this.Fill();
        Add(shakeContainer.Fill(), cannonball.AtCenter(0, 0, 80, 80), smallRewardPopup);
    }

    public event Action<int>? BarrelClicked;

    public Node? FirstWhole => barrelViews.Find(view => view.State == BarrelView.BarrelState.Idle);

    /// <param name="barrels">As the profile has them.</param>
    public void InitBarrels(RarityRewardSet set, List<int> barrels)
    {
        (shakeContainer.Position, cannonball.Alpha, smallRewardPopup.Active) = (Vector2.Zero, 0, false);
        foreach (var (view, found) in barrelViews.Zip(barrels))
        {
            var opened = found != MicrotransactionEventBarrelServerData.Whole;
            if (opened) view.InitReward(set.Rewards[found].Reward);
            view.SetState(opened);
        }
    }

    /// <summary>The whole barrels pop up one after the other.</summary>
    public void BringIn()
    {
        foreach (var view in barrelViews.Where(view => view.State == BarrelView.BarrelState.Idle)) view.Arrive(view.Index * RewardCard.Interval);
    }

    /// <summary>The shot and the break; with the grand prize, all other barrels after it.</summary>
    public async Task ShowBreak(int index, BarrelBreak result, Lifetime during)
    {
        var view = barrelViews[index];
        view.InitReward(result.Drawn.Reward);
        await this.PlayWhile(during, ShootCannonball(view));
        this.PlaySound("barrel_hit");
        if (result.IsSuper)
        {
            await ExplodeAll(view, result, during);
            return;
        }
        view.PlayBreak();
        await during.Delay(BreakClickCooldown);
        smallRewardPopup.ShowPopup(result.Drawn.Reward);
    }

    async Task ExplodeAll(BarrelView first, BarrelBreak result, Lifetime during)
    {
        // By reference: a set may hold the same thing twice.
        var hidden = new Queue<RewardBase>(result.Rewards.Where(reward => !ReferenceEquals(reward, result.Drawn.Reward)));
        smallRewardPopup.Active = false;
        first.PlayExplode();
        await this.PlayWhile(during, shakeContainer.ShakePosition(new(18, 12), ExplodeOtherBarrelsDelay, frequency: 20));
        foreach (var view in barrelViews.Where(view => view != first))
        {
            if (view.State == BarrelView.BarrelState.Idle && hidden.TryDequeue(out var reward))
            {
                view.InitReward(reward);
                view.PlayBreak();
            }
            await during.Delay(ExplodeOtherBarrelSequenceDelay);
        }
        await during.Delay(AfterExplodeRewardsDelay);
    }

    /// <summary>From below the screen in an arc, growing smaller as it flies away.</summary>
    TweenSequence ShootCannonball(Node target)
    {
        var goal = FromCanvas(target.ToCanvas(target.Size / 2)) - Size / 2;
        (cannonball.Position, cannonball.Scale, cannonball.Alpha) = (cannonballStart, new(2.6f), 1);
        return new TweenSequence()
            .Chain(cannonball.ScaleTo(1, BeforeBreakDelay, Ease.OutQuad))
            .Together(cannonball.MoveXTo(goal.X, BeforeBreakDelay, Ease.Linear))
            .Together(cannonball.MoveYTo(goal.Y, BeforeBreakDelay, Ease.OutBack))
            .Call(() => cannonball.Alpha = 0);
    }
}
