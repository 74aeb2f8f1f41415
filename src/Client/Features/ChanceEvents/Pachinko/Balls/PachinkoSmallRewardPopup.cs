namespace Velmorin.Client.Features;

/// <summary>What a ball has picked up turns and rises from its cell. What it finds at the end is larger and stays longer.</summary>
public sealed class PachinkoSmallRewardPopup : Node, IDisposable
{
    const float MoveY = 100;

    readonly GameUi ui;
    [Unnamed] readonly Node mover = new() { Alpha = 0 };
    readonly Glow glow = new(130, Colors.Hex(0xFFE38A, 0.9f));
    readonly Picture rays = new("reward-rays");
    readonly Picture icon = new();
    Tween? tween;

    public PachinkoSmallRewardPopup(GameUi ui)
    {
        this.ui = ui;
        mover.Add(glow, rays.AtCenter(0, 0, 240, 240), icon);
        Add(mover);
    }

    public Tween ShowPopup(RewardBase reward, bool isFinal)
    {
        Dispose();
        var (size, seconds) = isFinal ? (120, 0.8) : (72, 0.45);
        icon.AtCenter(0, 0, size, size).ShowPicture(ui.Player.Rules.RewardsApplier.GetRewardIcon(ui.Player.Profile, reward));
        (glow.Active, rays.Active, icon.Scale) = (!isFinal, isFinal, new(0, 1));
        return tween = this.Play(new TweenSequence()
            .Chain(mover.MoveYTo(MoveY, seconds, Ease.OutCubic))
            .Together(mover.FadeTo(1, 0.1))
            .Together(icon.ScaleTo(new Vector2(isFinal ? 1 : -1, 1), 0.25, Ease.OutBack))
            .Chain(mover.FadeTo(0, Motion.Change.Seconds)));
    }

    public void Dispose()
    {
        tween?.Stop();
        (mover.Position, mover.Alpha) = (Vector2.Zero, 0);
    }
}
