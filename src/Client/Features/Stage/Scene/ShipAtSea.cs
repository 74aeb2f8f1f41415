namespace Velmorin.Client.Features;

/// <summary>The ship before the horizon of the player's stage, as a picture in a dialog.</summary>
public sealed class ShipAtSea : Node
{
    readonly Player player;
    readonly Picture horizon;

    public ShipAtSea(Player player, float width, float height)
    {
        this.player = player;
        this.Sized(width, height).Clipped(24);
        var breadth = Math.Max(width + 40, 900);
        var sea = new StageBackgroundFloat { OffsetX = 18, OffsetY = 4 }.Fill();
        horizon = new() { DrawnWidth = breadth };
        sea.Add(horizon.AtCenter(0, 10, breadth, breadth * 9 / 16));
        Add(sea, new Picture("player-ship-side").AtCenter(0, 4, 330, 330).Swaying(2, 2.4));
    }

    protected override void OnEnabled() => horizon.Address = StageUtils.GetStageConfigData(player.Profile, player.Rules).stage_bg;
}
