namespace Velmorin.Client.Features;

// Showing the steps that the rules have told.
partial class BlockSlideBoard
{
    const double RiseSeconds = 0.2, ClearSeconds = 0.3;

    /// <summary>Each step, as it begins.</summary>
    public event Action<BlockSlideStep>? Began;

    public async Task Replay(List<BlockSlideStep> steps, Lifetime showing)
    {
        foreach (var step in steps)
        {
            Began?.Invoke(step);
            if (step is BlockSlideStep.Cleared cleared)
            {
                ClearRow(cleared);
                await showing.Delay(ClearSeconds);
            }
            await showing.Delay(AnimateDiff(step));
            if (step is BlockSlideStep.Fell) this.PlaySound("tile_slide");
        }
    }

    void ClearRow(BlockSlideStep.Cleared step)
    {
        var middle = MiddleOf(0, step.Row) with { X = 0 };
        Effects.Flash(middle, new Vector2(Size.X, CellSize), Colors.White, ClearSeconds);
        foreach (var view in blocks.FindAll(view => view.Block.Y == step.Row)) Remove(view, delay: 0.08);
        Effects.Float(step.Points, middle);
        this.PlaySound("row_cleared");
    }

    /// <summary>Brings the pieces to the step's board.</summary>
    /// <returns>The seconds that it takes.</returns>
    double AnimateDiff(BlockSlideStep step)
    {
        renderGrid = step.Grid;
        var rises = step is BlockSlideStep.Rose;
        var seconds = rises ? RiseSeconds : 0;
        var unmatched = blocks.OrderByDescending(view => view.Block.Y).ToList();
        foreach (var block in Capture(step.Grid).Reverse())
        {
            // Parcels share their id. They keep their order in a column, and only the one that the hand has pushed leaves its row or column.
            var same = unmatched.FindAll(view => view.Block.Id == block.Id);
            var view = same.Find(view => view.Block.X == block.X && (step is not BlockSlideStep.Played || view.Block.Y == block.Y))
                ?? same.Find(view => view.Block.Y == block.Y && !rises);
            if (view is null)
            {
                view = CreateBlock(block, from: rises ? block with { Y = -1 } : block);
                if (rises) view.GlideTo(MiddleOf(block), RiseSeconds);
                else view.Appear(delay: 0.1);
                continue;
            }
            unmatched.Remove(view);
            var before = view.Block;
            view.Block = block;
            if (block.Y < before.Y) seconds = Math.Max(seconds, view.DropTo(MiddleOf(block)));
            else if (block != before) view.GlideTo(MiddleOf(block), rises ? RiseSeconds : SnapSeconds);
            if (block.X != before.X) seconds = Math.Max(seconds, SnapSeconds);
        }
        foreach (var view in unmatched) Remove(view);
        return unmatched.Count > 0 ? Math.Max(seconds, ClearSeconds) : seconds;
    }

    void Remove(BlockViewElement view, double delay = 0)
    {
        blocks.Remove(view);
        view.Vanish(delay);
        for (var i = 0; i < view.Block.Size; i++) Effects.Burst(MiddleOf(view.Block.X + i, view.Block.Y), Colors.Sunset, count: 3, reach: 70, delay);
    }
}
