namespace Velmorin.Client.Ui;

/// <summary>Who plays, at the upper left corner of the main screens: face, rank, name and power.</summary>
public sealed class PlayerBadge : UIButton
{
    const float PortraitSize = 128;

    static readonly ShapeStyle rankPaper = new(16, Shapes.Main.Fill) { Outline = new(Colors.White, 4) };

    readonly Avatar portrait = new(PortraitSize);
    readonly Label name = new(Texts.OnCapsule with { Size = 28, LineHeight = 36, Align = TextAlign.Left }) { Fit = TextFit.Shrink };
    readonly Label power = new(Texts.OnCapsule with { Size = 25, LineHeight = 34, Color = Colors.LightGold });
    readonly Label rank = new(Texts.Rarity);

    public PlayerBadge()
    {
        (Width, Height, PressedScale) = (390, PortraitSize, 0.97f);
        Add(new Shape(Shapes.Capsule).Fill(new Padding(40, 15, 0, 23)));
        Add(new Column(2)
        {
            name,
            new Row(8) { new Picture("sword-fill") { Tint = Colors.LightGold }.Sized(28, 28), power },
        }.At(PortraitSize + 10, 22, 240));
        Add(portrait.At(0, 0));
        Add(new Stack { rank }.Padded(new(16, 8)).On(rankPaper).AtBottomLeft(-10, -10));
    }

    public void Init(string picture, string nameText, string powerText, int rankNumber)
    {
        (portrait.Address, name.Text, power.Text) = (picture, nameText, powerText);
        rank.Text = rankNumber.ToString(CultureInfo.InvariantCulture);
    }
}
