namespace Velmorin.Client.Ui;

/// <summary>The pointer of quests and tutorials: an arrow that bobs over a point, and rings that spread from it. It takes no taps.</summary>
public sealed class PointerView : Node, IUpdates
{
    const float ArrowHeight = 170;
    const float ArrowGap = 26;
    const float LargestGap = 140;
    const float WideFrom = 2;
    const float Bob = 16;
    const double BobSeconds = 0.8;
    const double RingSeconds = 1.2;

    /// <summary>Nearer to the upper edge than this, the arrow stands below the point.</summary>
    const float RoomAbove = 200;

    readonly Picture arrow = new Picture("pointer-arrow").AtCenter(0, 0, 140, ArrowHeight);
    readonly Node circles = new Node().AtCenter();
    float gap = ArrowGap;
    bool isShown = true;

    public PointerView()
    {
        this.AtBottomLeft(0, 0);
        (BlocksPointer, Alpha) = (false, 0);
        for (var i = 0; i < 2; i++) circles.Add(new Ring(Colors.White, 12) { new Ring(Colors.Coral, 6).Fill(3) });
        Add(circles, arrow);
    }

    public bool HasArrow
    {
        set => arrow.Active = value;
    }

    public bool HasCircles
    {
        set => circles.Active = value;
    }

    /// <summary>It fades in and out, and is inactive once it has gone.</summary>
    public bool IsShown
    {
        set => (isShown, Active) = (value, value || Active);
    }

    /// <summary>The arrow stays off it, so that a face, a price or a word can be read; on a wide button it stands over the end.</summary>
    public void PointAt(Node thing)
    {
        var (width, height) = (thing.Size.X, thing.Size.Y);
        var place = new Vector2(width > WideFrom * height ? width - height / 8 : width / 2, height / 2);
        (Position, gap) = (Parent!.FromCanvas(thing.ToCanvas(place)), Math.Clamp(height / 2, ArrowGap, LargestGap));
    }

    void IUpdates.Update()
    {
        var step = (float)Game.Clocks.RealStep / Motion.Change.Seconds;
        Alpha = Math.Clamp(Alpha + (isShown ? step : -step), 0, 1);
        Active = isShown || Alpha > 0;

        var time = Game.Clocks.Real;
        var side = ToCanvas(default).Y + gap - ArrowGap > Game.CanvasSize.Y - RoomAbove ? -1 : 1;
        var away = Bob * (float)(1 - Math.Cos(time / BobSeconds * Math.Tau)) / 2;
        (arrow.Position, arrow.Rotation) = (new(0, side * MathF.Round(gap + ArrowHeight / 2 + away)), side > 0 ? 0 : 180);

        for (var i = 0; i < circles.Children.Count; i++)
        {
            var share = (float)((time / RingSeconds + i / 2d) % 1);
            (circles.Children[i].SizeOffset, circles.Children[i].Alpha) = (new(2 * float.Lerp(24, 84, share)), 1 - share * share);
        }
    }
}
