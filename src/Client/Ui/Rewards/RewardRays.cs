using Velmorin.Engine.Scene;

namespace Velmorin.Client.Ui.Rewards;

/// <summary>The light behind rewards. It turns slowly.</summary>
public sealed class RewardRays : Node, IUpdates
{
    const double SecondsForTurn = 60;

    /// <summary>The picture turns in small steps: more would be drawn but not seen.</summary>
    const double StepsEachSecond = 20;

    readonly Picture rays = new("reward-rays");

    public RewardRays(float size = 1500)
    {
        (Width, Height) = (size, size);
        BlocksPointer = false;
        Add(rays.Fill());
    }

    public void Update() => rays.Rotation = (float)(Math.Floor(Game.Clocks.Game * StepsEachSecond) / StepsEachSecond / SecondsForTurn * -360 % 360);
}
