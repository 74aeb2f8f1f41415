/*
 * Stacks a heart over a BondRibbon, and sets both from one bond so that they agree.
 */
namespace Velmorin.Client.Features;

/// <summary>The heart of a bond over its ribbon.</summary>
public sealed class BondEmblem : Column
{
    readonly Picture heart = new();
    readonly BondRibbon ribbon;

    /// <summary>
    /// A width of 290 gives a ribbon 58 high; 230 would give 46 and is raised to 48.
    /// </summary>
    public BondEmblem(float width) : base(0, Align.Center) =>
        Add(heart.Sized(width, width * 0.75f), ribbon = new(MathF.Round(Math.Max(48, width / 5))));

    public FamilyBond Bond
    {
        set => (heart.Address, ribbon.Bond) = (BondLook.Of(value).Heart, value);
    }

    public void Beat(float size = 1.06f) => heart.Pop(size);
}
