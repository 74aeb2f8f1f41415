using Block = Velmorin.SharedRules.GameBlockSlide.Block;

namespace Velmorin.Client.Features;

/// <summary>The planks on the deck, and the hand that pushes one along its row.</summary>
public sealed partial class BlockSlideBoard : PuzzleBoard
{
    public const float CellSize = 84;
    const double SnapSeconds = 0.09;

    readonly List<BlockViewElement> blocks = [];
    readonly Shape litColumns = new(new ShapeStyle(0, Colors.White.WithAlpha(36))) { Active = false };
    int[][] renderGrid = [];
    Grip? held;

    public BlockSlideBoard() : base(GameBlockSlide.Width, GameBlockSlide.Height, CellSize, clips: true) => litColumns.SetParent(this, 0);

    public Func<bool> TakesMoves { get; set; } = () => false;

    /// <summary>The hand has let a plank go, so many columns from where it stood: 0 for a tap.</summary>
    public event Action<BlockViewElement, int>? MoveCommitted;

    public IReadOnlyList<BlockViewElement> Blocks => blocks;

    protected override PointerUse Uses => PointerUse.Press | PointerUse.Drag;

    public Vector2 MiddleOf(Block block) => MiddleOf(block.X + (block.Size - 1) / 2f, block.Y);

    public bool Shows(int[][] grid) => blocks.Select(view => view.Block).OrderBy(block => (block.Y, block.X)).SequenceEqual(Capture(grid));

    public void Lay(int[][] grid)
    {
        Clear();
        renderGrid = Array.ConvertAll(grid, line => line.ToArray());
        foreach (var block in Capture(grid)) CreateBlock(block, from: block).Appear(0.03 * block.Y + 0.015 * block.X);
    }

    public override void Clear()
    {
        base.Clear();
        blocks.Clear();
        (held, litColumns.Active) = (null, false);
    }

    protected override void PointerPressed(PointerEvent e)
    {
        var (x, y) = CellAt(e.Position);
        if (held is not null || !TakesMoves()) return;
        if (blocks.Find(view => view.Block.Y == y && x >= view.Block.X && x < view.Block.X + view.Block.Size) is not { } plank) return;
        // A second parcel is no block to the rules: it stays where it is.
        var block = plank.Block;
        var slides = GameBlockSlide.GetBlocksFromGrid(renderGrid).Contains(block);
        var (lowest, highest) = slides ? GameBlockSlide.QueryRange(renderGrid, block) : (block.X, block.X);
        held = new Grip(plank, e.Finger, lowest - block.X, highest - block.X);
        plank.MoveToFront();
        Dragged(e);
    }

    protected override void Dragged(PointerEvent e)
    {
        if (held is not { } grip || grip.Finger != e.Finger) return;
        var (middle, columns) = (MiddleOf(grip.Plank.Block), grip.ColumnsTo(e));
        grip.Plank.HoldAt(middle + new Vector2(columns * CellSize, 0));
        litColumns.AtCenter(middle.X + MathF.Round(columns) * CellSize, 0, grip.Plank.Size.X, Size.Y).Active = true;
    }

    protected override void PointerReleased(PointerEvent e)
    {
        if (held is not { } grip || grip.Finger != e.Finger) return;
        (held, litColumns.Active) = (null, false);
        grip.Plank.GlideTo(MiddleOf(grip.Plank.Block), Motion.Change.Seconds);
        if (TakesMoves()) MoveCommitted?.Invoke(grip.Plank, (int)MathF.Round(grip.ColumnsTo(e)));
    }

    /// <summary>Unlike the rules, the screen has a piece for each parcel.</summary>
    static IEnumerable<Block> Capture(int[][] grid) => grid.SelectMany(GameBlockSlide.GetBlocksOfLine).SelectMany(block =>
        block.Id == GameBlockSlide.Gift ? Enumerable.Range(block.X, block.Size).Select(x => block with { X = x, Size = 1 }) : [block]);

    BlockViewElement CreateBlock(Block block, Block from)
    {
        blocks.Add(Put(new BlockViewElement(block), MiddleOf(from)));
        return blocks[^1];
    }

    /// <summary>A plank in the hand, and how many columns it can go either way.</summary>
    sealed record Grip(BlockViewElement Plank, int Finger, int Least, int Most)
    {
        public float ColumnsTo(PointerEvent e) => Math.Clamp((e.Position.X - e.PressPosition.X) / CellSize, Least, Most);
    }
}
