namespace Velmorin.Client.Features;

/// <summary>One who learns: the plate on the desk, and the <see cref="Figure"/> that the window stands behind it.</summary>
public sealed class VillageEmbassyAmbassadorsInfo : Node
{
    const float FromMiddle = 215;

    static readonly ShapeStyle dusk = new(Form.Rectangle, new Fill(Colors.Wash(0.1f), Colors.Wash(0.5f)));

    readonly GameUi ui;
    readonly Picture backgroundIcon = new() { PreserveAspect = false };
    readonly Picture rarityImage = new();
    readonly Label nameEmbassyText = new Label(Texts.Title(38, Colors.Cream).OverPicture()) { Tags = false }.Shrinking();
    readonly Label earningEmbassyText = new(Texts.Strong(30, Colors.LightGold) with { Edge = new(Colors.Shade(0.5f), 2) });

    public VillageEmbassyAmbassadorsInfo(GameUi ui)
    {
        (this.ui, Width, Height) = (ui, 400, 134);
        Add(new Shape(new ShapeStyle(26, Colors.White)).Fill());
        Add(new Node { backgroundIcon.Fill(Width * -AmbassadorCard.Overscan), new Shape(dusk).Fill() }.Fill(5).Clipped(21));
        Add(new Row(14)
        {
            rarityImage.Sized(92, 95),
            new Column { nameEmbassyText, new Row(8) { new Picture("i_resource_gold").Sized(36, 36), earningEmbassyText } }.Growing(),
        }.Padded(new(20, 0)).Fill());
    }

    [field: Unnamed]
    public AmbassadorFigure Figure { get; } = new();

    /// <param name="side">-1 and 1 for two who learn together, 0 for one alone.</param>
    public void InitInfo(AmbassadorServerData ambassador, int side)
    {
        Active = true;
        (rarityImage.Address, backgroundIcon.Address) = (ambassador.GetRarityIconForAddressables(), ambassador.GetRarityBackgroundForAddressables());
        (nameEmbassyText.Text, earningEmbassyText.Text) = (ambassador.Name, ui.IncomeText(ambassador));
        Figure.AtBottom(-460, 840, 1180);
        Figure.Position += new Vector2(side * FromMiddle, 0);
        Figure.Show(ambassador.Portrait, looksLeft: side > 0);
    }

    public void Nod() => Figure.Gesture("nod");

    public void Hide()
    {
        Active = false;
        Figure.Clear();
    }
}
