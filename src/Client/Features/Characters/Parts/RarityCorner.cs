/*
 * Draws a triangle filled by rarity over a white one that is 8 units larger, which leaves a white
 * rim along the slanted edge. The coloured one is white too until Rarity is set, and setting it
 * replaces the fill but keeps the form.
 */
namespace Velmorin.Client.Features;

/// <summary>The upper left corner of a screen, in the colours of somebody's rarity.</summary>
public sealed class RarityCorner : Node
{
    const float Side = 230;

    [Unnamed] readonly Shape colors = new(new(new Triangle(), Colors.White));

    public RarityCorner()
    {
        this.At(0, 0, Side, Side);
        Add(new Shape(new(new Triangle(), Colors.White)).At(0, 0, Side + 8, Side + 8), colors.Fill());
        Add(new Sparkle(150, 12, 30, Colors.White), new Sparkle(12, 150, 30, Colors.White));
    }

    public FellowRarity Rarity
    {
        set => colors.Style = colors.Style with { Fill = RarityLook.Of(value).Fill };
    }

    sealed record Triangle : Form
    {
        /// <summary>
        /// The right angle lies at the upper left, so the slanted edge faces the screen.
        /// </summary>
        protected override void AddTo(SKPathBuilder path, SKRect area) =>
            AddPolygon(path, [new(area.Left, area.Top), new(area.Right, area.Top), new(area.Left, area.Bottom)]);
    }
}
