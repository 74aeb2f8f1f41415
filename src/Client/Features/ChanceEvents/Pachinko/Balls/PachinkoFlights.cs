using BallPath = System.Collections.Generic.List<Velmorin.SharedRules.MicrotransactionEventPachinkoFieldTile>;
using TileType = Velmorin.SharedRules.MicrotransactionEventPachinkoField.TileType;

namespace Velmorin.Client.Features;

/// <summary>The layer over the board on which balls roll along the paths that were drawn for them, and their finds rise.</summary>
public sealed class PachinkoFlights : Node
{
    const double NextBallDelay = 0.1;
    const float BallMoveSpeed = 600;
    const float PathSampleSpacing = 18;
    const float LookAheadDistance = 70;

    /// <summary>Eleven balls touch more cells than an ear can tell apart.</summary>
    const double SecondsBetweenSounds = 0.06;

    readonly PachinkoHexGridGraphic grid;
    readonly ObjectPool<PachinkoBall> ballPool;
    readonly ObjectPool<PachinkoSmallRewardPopup> popupPool;
    readonly Node ballContainer = new();
    readonly Node rewardPopupContainer = new();
    double lastSound;

    public PachinkoFlights(PachinkoHexGridGraphic grid, Pools pools)
    {
        (this.grid, ballPool, popupPool) = (grid, pools.GetPool<PachinkoBall>(), pools.GetPool<PachinkoSmallRewardPopup>());
        BlocksPointer = false;
        Add(rewardPopupContainer.Fill(), ballContainer.Fill());
    }

    /// <summary>One ball shortly after the other; ends when the last has arrived. With the lifetime all of it goes.</summary>
    public async Task Drop(List<BallPath> paths, Lifetime during)
    {
        var flights = new List<Task>();
        foreach (var path in paths)
        {
            flights.Add(StartBall(path, during));
            await during.Delay(NextBallDelay);
        }
        await Task.WhenAll(flights);
    }

    async Task StartBall(BallPath path, Lifetime during)
    {
        if (path.Find(tile => grid.GetCell(tile.Coord) is null) is { Coord: var (x, y) })
        {
            LogUtil.LogError(this, $"Failed to start pachinko ball: cell [{x.Digits()}, {y.Digits()}] was not found on the visual grid.");
            return;
        }
        var way = new SmoothPath(path.ConvertAll(tile => CenterOf(tile.Coord)), PathSampleSpacing);
        var ball = ballPool.Get();
        try
        {
            ballContainer.Add(ball);
            ball.Position = way.At(0);
            ball.RotateTowards(way.At(LookAheadDistance));
            _ = ball.Toggle(true);
            var (travelled, nextTile) = (0f, 1);
            while (nextTile < path.Count)
            {
                await Game.Frame.Next(during);
                var step = (float)Game.Clocks.GameStep;
                travelled += step * BallMoveSpeed;
                ball.Position = way.At(travelled);
                ball.RotateTowards(way.At(travelled + LookAheadDistance), step);
                while (nextTile < path.Count && travelled >= way.Stops[nextTile]) Visit(path[nextTile++], during);
            }
            await ball.Toggle(false).Ended(during);
        }
        finally
        {
            ballPool.Release(ball);
        }
    }

    void Visit(MicrotransactionEventPachinkoFieldTile tile, Lifetime during)
    {
        grid.GetCell(tile.Coord)!.Hop();
        if (tile.GivesReward) during.Start(() => ShowReward(tile, during));
        if (tile.Type != TileType.Final && Game.Clocks.Game - lastSound < SecondsBetweenSounds) return;
        lastSound = Game.Clocks.Game;
        this.PlaySound(tile.Type switch
        {
            TileType.Final => "ball_lands",
            TileType.Reward => "coin",
            _ => "peg",
        });
    }

    async Task ShowReward(MicrotransactionEventPachinkoFieldTile tile, Lifetime during)
    {
        var popup = popupPool.Get();
        try
        {
            rewardPopupContainer.Add(popup);
            popup.Position = CenterOf(tile.Coord);
            await popup.ShowPopup(tile.Data.Reward!, tile.Type == TileType.Final).Ended(during);
        }
        finally
        {
            popupPool.Release(popup);
        }
    }

    /// <summary>From the middle of this layer.</summary>
    Vector2 CenterOf(PachinkoCoord coord)
    {
        var cell = grid.GetCell(coord)!;
        return FromCanvas(cell.ToCanvas(cell.Size / 2)) - Size / 2;
    }
}
