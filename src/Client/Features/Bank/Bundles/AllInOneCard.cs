namespace Velmorin.Client.Features;

/// <summary>The last card on the shelf: all the others for one price.</summary>
public sealed class AllInOneCard : Node
{
    readonly UIButton buyWithOneButton = Buttons.Main(size: ButtonSize.Large);

    public AllInOneCard(Vector2 size)
    {
        (Width, Height) = (size.X, size.Y);
        var packing = size.X * 0.58f;
        Add(new Shape(Wares.Card with { Edge = new(Shapes.Price.Edge, 8) }).Fill(), Wares.Field(Lights.Sunset).Fill(6));
        Add(new Label(Texts.Title(52, Colors.Cream).InMiddle().OverPicture(), "#bank_all_in_one").Shrinking().AtTop(24, size.X - 50, 110));
        Add(new Picture("bundle-basket").AtCenter(0, 80, packing * 1.1f, packing * 1.1f).Bobbing());
        Add(new Picture("bundle-crate").AtCenter(-packing * 0.4f, -92, packing, packing));
        Add(new Picture("bundle-parcel").AtCenter(packing * 0.4f, -92, packing, packing));
        Add(buyWithOneButton.FillBottom(108, bottom: 30, margin: 28));
    }

    public UIButton Button => buyWithOneButton;
}
