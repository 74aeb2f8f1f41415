namespace Velmorin.SharedRules;

/// <summary>
/// The board of the block-slide game and what the player does to it; false means that nothing has changed.
/// What the board does in return is a <see cref="BlockSlideTurn"/>.
/// </summary>
public static partial class GameBlockSlide
{
    public const int Width = 8;
    public const int Height = 10;
    public const int Gift = -1;
    public const int ColorCount = 4;

    /// <param name="X">Its leftmost column.</param>
    public readonly record struct Block(int Id, int Size, int X, int Y);

    public static int ColorOf(int blockId) => Math.Abs(blockId % ColorCount);

    /// <summary>Lowest first. Of several gifts only the first is a block: the others neither fall nor slide.</summary>
    public static List<Block> GetBlocksFromGrid(int[][] grid) => [.. grid.SelectMany(GetBlocksOfLine).DistinctBy(block => block.Id)];

    public static IEnumerable<Block> GetBlocksOfLine(int[] line, int y = 0)
    {
        for (var x = 0; x < line.Length;)
        {
            var (id, start) = (line[x], x);
            while (x < line.Length && line[x] == id) x++;
            if (id != 0) yield return new Block(id, x - start, start, y);
        }
    }

    /// <summary>The columns that a block can reach without passing another.</summary>
    public static (int Lowest, int Highest) QueryRange(int[][] grid, Block block)
    {
        var (line, lowest, highest) = (grid[block.Y], block.X, block.X);
        while (lowest > 0 && line[lowest - 1] == 0) lowest--;
        while (highest + block.Size < Width && line[highest + block.Size] == 0) highest++;
        return (lowest, highest);
    }

    /// <summary>Only the place where it comes to stand must be free.</summary>
    public static bool MoveBlock(VelmorinGameProfile profile, int blockId, int delta)
    {
        if (delta == 0 || FindBlock(profile, blockId) is not { } block) return false;
        if (delta < -block.X || delta > Width - block.X - block.Size) return false;
        var grid = profile.GameEventsData.BlockSlide.Grid!;
        return TryMove(grid, block, block with { X = block.X + delta });
    }

    /// <summary>Cuts one block into single cells.</summary>
    public static bool UseLittleShell(VelmorinGameProfile profile, int blockId)
    {
        if (blockId <= 0 || FindBlock(profile, blockId) is not { Size: > 1 } block) return false;
        Cut(profile.GameEventsData.BlockSlide, block, pieceSize: 1);
        return true;
    }

    /// <summary>Cuts all blocks of three into single cells, and all of four in half.</summary>
    public static bool UseLargeShell(VelmorinGameProfile profile)
    {
        var game = profile.GameEventsData.BlockSlide;
        if (!game.IsRunning()) return false;
        foreach (var block in GetBlocksFromGrid(game.Grid!).Where(block => block.Size is 3 or 4)) Cut(game, block, block.Size == 3 ? 1 : 2);
        return true;
    }

    /// <summary>Removes all blocks of one colour.</summary>
    public static bool UseDeluxeShell(VelmorinGameProfile profile, int blockId)
    {
        var game = profile.GameEventsData.BlockSlide;
        if (!game.IsRunning()) return false;
        foreach (var block in GetBlocksFromGrid(game.Grid!).Where(block => block.Id > 0 && ColorOf(block.Id) == ColorOf(blockId)))
        {
            Cells(game.Grid!, block).Clear();
        }
        return true;
    }

    /// <summary>Lets each block fall by one row; true when any did.</summary>
    public static bool ApplyGravityStep(int[][] grid)
    {
        var fell = false;
        foreach (var block in GetBlocksFromGrid(grid).Where(block => block.Y > 0)) fell |= TryMove(grid, block, block with { Y = block.Y - 1 });
        return fell;
    }

    /// <summary>The widths of a full row's blocks. A gift counts 1 and stands before the block to its left.</summary>
    public static List<int> GetLineSignature(int[] line)
    {
        var signature = new List<int>();
        var open = 0;
        foreach (var block in GetBlocksOfLine(line))
        {
            if (block.Id == Gift)
            {
                signature.AddRange(Enumerable.Repeat(1, block.Size));
                continue;
            }
            if (open > 0) signature.Add(open);
            open = block.Size;
        }
        if (open > 0) signature.Add(open);
        return signature;
    }

    public static int CountAliveRows(int[][] grid) => grid.Count(line => line.Any(cell => cell != 0));

    static Block? FindBlock(VelmorinGameProfile profile, int blockId)
    {
        var game = profile.GameEventsData.BlockSlide;
        return game.IsRunning() && GetBlocksFromGrid(game.Grid!).Find(block => block.Id == blockId) is { Size: > 0 } found ? found : null;
    }

    static bool TryMove(int[][] grid, Block from, Block to)
    {
        if (Cells(grid, to).ContainsAnyExcept(0, from.Id)) return false;
        Cells(grid, from).Clear();
        Cells(grid, to).Fill(from.Id);
        return true;
    }

    static void Cut(GameBlockSlideServerData game, Block block, int pieceSize)
    {
        for (var x = 0; x < block.Size; x += pieceSize) Cells(game.Grid!, block).Slice(x, pieceSize).Fill(GetNextBlockId(game));
    }

    static Span<int> Cells(int[][] grid, Block block) => grid[block.Y].AsSpan(block.X, block.Size);

    static int GetNextBlockId(GameBlockSlideServerData game) => game.Id++;
}
