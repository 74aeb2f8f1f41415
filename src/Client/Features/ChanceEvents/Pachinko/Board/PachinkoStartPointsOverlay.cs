namespace Velmorin.Client.Features;

/// <summary>Darkens the screen but for the start cells, and lets only taps on those through.</summary>
public sealed class PachinkoStartPointsOverlay : HoleVeil, ILateUpdates
{
    const int MaxCircles = 8;
    const float CircleRadius = 60;
    const float CircleFeather = 52;

    readonly UIStateChanger look = new();
    readonly Picture hand = new("hand-tap-fill");
    IReadOnlyList<Node> targets = [];
    IReadOnlyList<Vector2> holes = [];
    float handHeight;
    float pixelScale;

    public PachinkoStartPointsOverlay() : base(Colors.Hex(0x0B1B3F, 0.7f))
    {
        TakesPointer = true;
        this.Fill().When(UIStateChanger.OnState, show: true, alpha: 1, of: look);
        Add(hand.Moved(time => hand.Position = hand.Position with { Y = handHeight + 8 * (float)Math.Sin(time * Math.Tau) }));
    }

    public void Show(IReadOnlyList<Node> cells)
    {
        if (cells.Count > MaxCircles) LogUtil.LogError(this, "Max circle fade amount reached.");
        targets = cells;
        holes = [.. cells.Take(MaxCircles).Select(cell => FromCanvas(cell.ToCanvas(cell.Size / 2)))];
        CutHoles();
        var middle = holes.ElementAtOrDefault(holes.Count / 2);
        hand.AtBottomLeft(middle.X - 30, handHeight = middle.Y - 146, 100, 100);
        Toggle(true, instant: false);
    }

    public void Hide(bool instant = false) => Toggle(false, instant);

    /// <summary>A hole's lengths are pixels: in a resized window they would be wrong.</summary>
    void ILateUpdates.LateUpdate()
    {
        if (pixelScale != Game.PixelScale) CutHoles();
    }

    protected override bool HitsShape(Vector2 local) => targets.All(target => target.HitTest(ToCanvas(local)) is null);

    void CutHoles()
    {
        pixelScale = Game.PixelScale;
        var lengths = new Vector2(CircleRadius, CircleFeather) * pixelScale;
        Material.SetNumber("_CircleCount", holes.Count);
        Material.SetVectors("_Circles", [.. holes.Select(hole => new Vector4(hole / Size, lengths.X, lengths.Y))]);
        Material.SetNumbers("_CircleVis", [.. holes.Select(_ => 1f)]);
    }

    void Toggle(bool on, bool instant)
    {
        BlocksPointer = on;
        look.Go(UIStateChanger.StateFor(on), instant);
    }
}
