namespace Velmorin.Client.Features;

/// <summary>The wind wheel on the fish farm's roof.</summary>
public sealed class SlowRotateFarm : Node
{
    const float DegreesEachSecond = 20;
    const float Span = 40, BladeWidth = 7;
    const int Bars = 3;

    /// <summary>Where it turns, on the farm's picture.</summary>
    static readonly Vector2 hub = new(222, -12);

    [Unnamed] readonly Node wheel = new();

    public SlowRotateFarm()
    {
        this.At(hub.X - Span / 2, hub.Y - Span / 2, Span, Span);
        for (var i = 0; i < Bars; i++)
        {
            wheel.Add(new Shape(new(Form.Pill, i == 0 ? Colors.Coral : Colors.Teal)) { Rotation = i * 180f / Bars }.AtCenter(0, 0, Span, BladeWidth));
        }
        Add(
            new Shape(new(Form.Pill, Colors.Ink)).AtTop(Span / 2, 3, 31),
            wheel.AtCenter(0, 0, Span, Span),
            new Shape(new(Form.Pill, Colors.Gold)).AtCenter(0, 0, 9, 9));
    }

    public void TurnTo(double seconds) => wheel.Rotation = (float)(-seconds * DegreesEachSecond % 360);
}
