namespace Velmorin.Client.Ui;

/// <summary>The golden ring of what is chosen. It goes before the thing into the same parent, and is off until it is made active.</summary>
public sealed class ChosenRing : Shape
{
    /// <param name="radius">Of the thing's own corners.</param>
    public ChosenRing(float radius, float width = 8) : base(new ShapeStyle(radius + width, Colors.LightGold)
    {
        Outline = new(Colors.Hex(0xFFB62E), 3),
        Shadow = new(Colors.Gold, 22),
    })
    {
        this.Fill(-width).Floating();
        Active = false;
    }
}
