namespace Velmorin.Client.Ui;

/// <summary>
/// The pointer of quests and tutorials: an arrow that bobs beside a point, and rings that spread from it. Both keep off the words
/// around, so that a name or a price can be read. It takes no taps.
/// </summary>
public sealed class PointerView : Node, IUpdates
{
    public const float ArrowWidth = 140, ArrowHeight = 170, Bob = 16;

    const float WideFrom = 2;
    const double BobSeconds = 0.8;
    const double RingSeconds = 1.2;
    const double LookSeconds = 0.25;
    const double NewSeconds = 1;

    readonly Picture arrow = new Picture("pointer-arrow").AtCenter(0, 0, ArrowWidth, ArrowHeight);
    readonly Node circles = new Node().AtCenter();
    Node? thing;
    PointerPlace place = null!;
    (double Time, Vector2 Point) looked = (double.NegativeInfinity, new(float.NaN));
    double cameAt;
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

    /// <summary>What it stands at, unless that is only a place on the screen. Whoever sets it moves the pointer there.</summary>
    public Node? Thing
    {
        set
        {
            looked = (double.NegativeInfinity, new(float.NaN));
            thing = value;
        }
    }

    /// <summary>Goes to the middle of a thing, on a wide button to its end.</summary>
    public void PointAt(Node thing)
    {
        var (width, height) = (thing.Size.X, thing.Size.Y);
        var point = new Vector2(width > WideFrom * height ? width - height / 8 : width / 2, height / 2);
        Position = Parent!.FromCanvas(thing.ToCanvas(point));
        if (thing != this.thing) Thing = thing;
    }

    /// <summary>It goes with the screen that its thing stands on, and never points into the next one.</summary>
    float ScreenAlpha()
    {
        var alpha = 1f;
        for (var above = thing?.Parent; above is not null; above = above.Parent) alpha *= above.Alpha;
        return alpha;
    }

    void IUpdates.Update()
    {
        var (time, point) = (Game.Clocks.Real, ToCanvas(default));
        if (Alpha == 0 || point != looked.Point) cameAt = time;
        // When it stands well it stays, or it would jump away from every word that flies by. At first a window's words are still coming.
        var isNew = time - cameAt < NewSeconds;
        if ((isNew || place.Rank > 0) && time - looked.Time >= LookSeconds)
        {
            looked = (time, point);
            var found = new PointerPlace(thing, point);
            if (isNew || found.Rank < place.Rank) place = found;
        }

        var step = (float)Game.Clocks.RealStep / Motion.Change.Seconds;
        Alpha = Math.Clamp(Alpha + (isShown ? step : -step), 0, ScreenAlpha());
        Active = isShown || Alpha > 0;

        var away = Bob * (float)(1 - Math.Cos(time / BobSeconds * Math.Tau)) / 2;
        (arrow.Position, arrow.Rotation, arrow.Scale) = (place.Side * MathF.Round(place.Gap + place.Size * ArrowHeight / 2 + away), place.Angle, new(place.Size));

        for (var i = 0; i < circles.Children.Count; i++)
        {
            var share = (float)((time / RingSeconds + i / 2d) % 1);
            (circles.Children[i].SizeOffset, circles.Children[i].Alpha) = (new(2 * float.Lerp(place.Rings.From, place.Rings.To, share)), 1 - share * share);
        }
    }
}
