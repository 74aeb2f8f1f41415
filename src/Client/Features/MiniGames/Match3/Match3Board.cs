/*
 * Keeps the balls in a dictionary by cell and turns a drag into a request to swap two neighbours.
 * A press takes hold of a ball, dragging moves it along one axis, and past the threshold
 * OnMoveRequested decides; a release before that sends it back. Lay has to fill the board first,
 * and AnimateSwap and the replay then change the dictionary, which is what counts as the board
 * while pictures are still moving.
 */
namespace Velmorin.Client.Features;

/// <summary>The balls in the crate, and the hand that drags one towards a neighbour.</summary>
public sealed partial class Match3Board() : PuzzleBoard(Match3.Width, Match3.Height, pitch: 120, clips: true)
{
    public const float DragThreshold = 40;
    const double SwapSeconds = 0.14;

    readonly Dictionary<BallPlace, BallViewElement> balls = [];
    /// <summary>
    /// Set by Lay and used for balls that drop in later, so they match those already lying there.
    /// </summary>
    ulong multiplicator;
    /// <summary>
    /// While this is set, its cell must have a ball, because Dragged and SnapBack index the
    /// dictionary without a check.
    /// </summary>
    BallPlace? held;

    public Func<bool> TakesMoves { get; set; } = () => false;

    /// <summary>Once in a drag. False sends the ball back.</summary>
    public Func<BallPlace, BallPlace, bool> OnMoveRequested { get; set; } = (_, _) => false;

    public IReadOnlyDictionary<BallPlace, BallViewElement> Balls => balls;

    protected override PointerUse Uses => PointerUse.Press | PointerUse.Drag;

    public Vector2 MiddleOf(BallPlace place) => MiddleOf(place.X, place.Y);

    /// <summary>
    /// A place without a ball counts as a difference. The multiplicator is not compared, so a
    /// change of it needs a call to Lay.
    /// </summary>
    public bool Shows(Cell[][] grid) => Match3.AllPlaces.All(place =>
        balls.TryGetValue(place, out var ball) && ball.Color == grid.At(place).Color && ball.Special == grid.At(place).Special);

    public void Lay(Cell[][] grid, ulong multiplicator)
    {
        Clear();
        this.multiplicator = multiplicator;
        foreach (var place in Match3.AllPlaces)
        {
            // The second argument grows with column and row, from 0 at (0, 0) to 0.1 at (3, 2), so
            // the balls do not drop as one block.
            CreateBallAt(place, grid.At(place), from: place.Moved(0, Match3.Height)).DropTo(MiddleOf(place), 0.02 * (place.X + place.Y));
        }
    }

    public override void Clear()
    {
        base.Clear();
        balls.Clear();
        held = null;
    }

    /// <summary>
    /// Both cells must have a ball. A second call with the same cells undoes the first.
    /// </summary>
    public Task AnimateSwap(BallPlace a, BallPlace b, Lifetime showing)
    {
        (balls[a], balls[b]) = (balls[b], balls[a]);
        balls[a].GlideTo(MiddleOf(a), SwapSeconds);
        balls[b].GlideTo(MiddleOf(b), SwapSeconds);
        this.PlaySound("tile_slide");
        return showing.Delay(SwapSeconds);
    }

    protected override void PointerPressed(PointerEvent e)
    {
        SnapBack();
        var (x, y) = CellAt(e.Position);
        if (!TakesMoves() || !balls.TryGetValue(new(x, y), out var ball)) return;
        held = new(x, y);
        ball.MoveToFront();
        ball.Swell(1.08f);
    }

    /// <summary>Along the axis on which the hand has gone further.</summary>
    protected override void Dragged(PointerEvent e)
    {
        if (held is not { } from || !TakesMoves()) return;
        var stroke = e.Position - e.PressPosition;
        // Strokes of equal length on both axes count as vertical.
        stroke = Math.Abs(stroke.X) > Math.Abs(stroke.Y) ? stroke with { Y = 0 } : stroke with { X = 0 };
        // The ball follows for one pitch at most: a stroke of 150 to the right moves it by 120.
        balls[from].HoldAt(MiddleOf(from) + Vector2.Clamp(stroke, new(-Pitch), new(Pitch)));
        if (stroke.Length() < DragThreshold) return;
        // Cleared before the request, so that neither further dragging nor the release can ask
        // again or pull the ball back during the move.
        held = null;
        if (!OnMoveRequested(from, from.Moved(Math.Sign(stroke.X), Math.Sign(stroke.Y)))) balls[from].GlideTo(MiddleOf(from), SwapSeconds);
    }

    protected override void PointerReleased(PointerEvent e) => SnapBack();

    void SnapBack()
    {
        if (held is { } place) balls[place].GlideTo(MiddleOf(place), SwapSeconds);
        held = null;
    }

    /// <summary>
    /// The ball belongs to place at once; from only says where its picture starts.
    /// </summary>
    BallViewElement CreateBallAt(BallPlace place, Cell cell, BallPlace from) =>
        balls[place] = Put(new BallViewElement(cell, multiplicator), MiddleOf(from));
}
