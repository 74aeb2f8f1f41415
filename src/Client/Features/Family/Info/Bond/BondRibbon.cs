/*
 * Lays a heart and a name over a coloured ground, both of which change together when Bond is set.
 */
namespace Velmorin.Client.Features;

/// <summary>The name of a bond, on a ribbon of its colour.</summary>
public sealed class BondRibbon : Row
{
    [Unnamed] readonly Shape ground = new(new(Form.Rectangle, Colors.White));
    readonly Label name;

    public BondRibbon(float height = 52) : base(8)
    {
        (Height, Padding) = (height, new(height * 0.55f, 0));
        // The text grows with the ribbon: a height of 52 gives 28.08, rounded to 28.
        name = new Label(Texts.Title(MathF.Round(height * 0.54f), Colors.White)).Shrinking();
        Add(ground.Fill().Floating(), new Picture("heart-fill").Sized(height / 2, height / 2), name.Growing());
    }

    public FamilyBond Bond
    {
        set => (ground.Style, name.Text) = (new(new Ribbon(14), BondLook.Of(value).Ribbon), FamilyModule.GetBondLocalization(value));
    }
}
