namespace Velmorin.Client.Features;

/// <summary>One barrel: whole, or in pieces under the card of what it held.</summary>
public sealed class BarrelView : Node
{
    public enum BarrelState { Idle = 0, Break = 1, Explode = 2 }

    const float ArtWidth = 240, ArtHeight = 280;

    /// <summary>The drawings reach so far below the barrel's foot.</summary>
    const float BelowFoot = 30;

    /// <summary>They rock one after the other: nine turned pictures at once would cost a frame's whole time.</summary>
    const double RockSeconds = 0.9;

    const double HitSeconds = 0.16;

    readonly UIButton button = new() { PressedScale = 0.95f };
    readonly Picture barrel = new();
    readonly Picture pieces = new();
    readonly Picture impact = new("fight-impact") { Alpha = 0 };
    readonly TurningRays rays = new(440) { Active = false };
    readonly RewardVisual rewardVisual;
    Tween? breaking;

    /// <param name="foot">From the upper left corner of the screen.</param>
    public BarrelView(GameUi ui, int index, Vector2 foot, Action<int> onClick)
    {
        (Index, Name, rewardVisual) = (index, "barrel" + index.Digits(), new(ui, 112));
        this.At(foot.X - 100, foot.Y - 230, 200, 230);
        barrel.AtBottom(0, ArtWidth, ArtHeight).Pivot = new(0.5f, BelowFoot / ArtHeight);
        button.Add(barrel.Moved(Rock));
        button.SetOnClickAction(() => onClick(index));
        pieces.Address = PictureOf("broken");
        Add(rays, pieces.AtBottom(-BelowFoot, ArtWidth, ArtHeight), button.Fill(), rewardVisual.AtCenter(0, 20), impact.AtCenter(0, 0, 190, 190));
    }

    public int Index { get; }

    public BarrelState State { get; private set; }

    public void InitReward(RewardBase reward) => rewardVisual.Init(reward);

    public void SetState(bool opened)
    {
        breaking?.Stop();
        (State, rays.Active, impact.Alpha, barrel.Scale) = (opened ? BarrelState.Break : BarrelState.Idle, false, 0, Vector2.One);
        ToggleOpen(opened);
    }

    public void PlayBreak() => Burst(BarrelState.Break, 1.1f, "barrel_break");

    /// <summary>For the grand prize.</summary>
    public void PlayExplode() => Burst(BarrelState.Explode, 2.2f, "bomb");

    /// <summary>A new barrel is put on the shelf.</summary>
    public void Arrive(double delay)
    {
        barrel.Scale = Vector2.Zero;
        breaking = this.Play(barrel.ScaleTo(1, Motion.Progress.Seconds, Ease.OutBack, delay));
    }

    void Burst(BarrelState state, float impactSize, string sound)
    {
        breaking?.Complete();
        (State, barrel.Address, impact.Alpha, impact.Scale) = (state, PictureOf("hit"), 1, new(0.4f));
        breaking = this.Play(new TweenSequence()
            .Chain(impact.ScaleTo(impactSize, HitSeconds, Ease.OutCubic))
            .Call(() =>
            {
                ToggleOpen(true);
                rays.Active = state == BarrelState.Explode;
                rewardVisual.Card.Appear();
                this.PlaySound(sound);
            })
            .Chain(impact.FadeTo(0, HitSeconds)));
    }

    void ToggleOpen(bool opened) => (barrel.Address, button.Active, pieces.Active, rewardVisual.Active) = (PictureOf("whole"), !opened, opened, opened);

    void Rock(double time)
    {
        // Four is prime to nine: the turn jumps about the shelves, and comes to each.
        var turn = time / RockSeconds;
        var rocks = State == BarrelState.Idle && (long)turn * 4 % MicrotransactionEventBarrelServerData.BarrelCount == Index;
        barrel.Rotation = rocks ? 1.5f * (float)Math.Sin(turn * Math.Tau) : 0;
    }

    string PictureOf(string state) => $"barrel-{(Index + 1).Digits()}-{state}";
}
