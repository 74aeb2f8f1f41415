namespace Velmorin.Client.Features;

/// <summary>A field of square cells with pieces on it, and a layer above them for what flashes and flies.</summary>
public abstract class PuzzleBoard : Node
{
    readonly Vector2 middle;

    /// <param name="pitch">From one cell's middle to the next.</param>
    /// <param name="clips">For pieces that come in from outside.</param>
    protected PuzzleBoard(int columns, int rows, float pitch, bool clips)
    {
        (Pitch, middle) = (pitch, new Vector2(columns - 1, rows - 1) / 2);
        this.Sized(columns * pitch, rows * pitch);
        Pieces.Clip = clips;
        Add(Pieces.Fill(), Effects.Fill());
    }

    public float Pitch { get; }

    protected Node Pieces { get; } = new();

    protected PuzzleEffects Effects { get; } = new();

    /// <summary>The middle of a cell, from the middle of the board. Rows count from the bottom.</summary>
    public Vector2 MiddleOf(float column, float row) => (new Vector2(column, row) - middle) * Pitch;

    /// <summary>Takes everything off the board.</summary>
    public virtual void Clear()
    {
        foreach (var node in Pieces.Children.Concat(Effects.Children).ToList()) node.DestroyNow();
    }

    protected T Put<T>(T piece, Vector2 position) where T : PuzzlePiece
    {
        piece.Position = position;
        Pieces.Add(piece);
        return piece;
    }

    protected (int Column, int Row) CellAt(Vector2 canvasPoint)
    {
        var cell = FromCanvas(canvasPoint) / Pitch;
        return ((int)MathF.Floor(cell.X), (int)MathF.Floor(cell.Y));
    }
}
