namespace Velmorin.Client.Features;

/// <summary>A block that is cream, or teal with a golden rim while its page shows.</summary>
public sealed class BankChangePageButton : UIButton
{
    static readonly ShapeStyle resting = Shapes.Button(Shapes.Quiet with { Outline = null }, radius: 28);
    static readonly ShapeStyle chosen = Shapes.Button(Shapes.Second, radius: 28) with { Outline = new(Colors.LightGold, 4), TopLine = null };

    readonly Shape ground = new(resting);
    readonly Picture icon = new Picture { DrawnWidth = 64 }.Sized(64, 64);
    readonly Label word;

    public BankChangePageButton(float width = 340, TextStyle? style = null)
    {
        (Width, Height, PressedScale, ClickSound) = (width, 88, 0.96f, Sounds.Tab);
        word = new Label((style ?? Texts.Strong(30, Colors.DeepSea)).InMiddle()).Shrinking();
        var content = new Stack { new Row(14) { icon, word.Growing() } }.Padded(new(18, 0));
        content.ChildAlign = Align.Center;
        Add(ground.Fill(), content.Fill());
    }

    public void Init(string text, string picture, bool isSelected, Action select)
    {
        (word.Text, word.Color, ground.Style) = (text, isSelected ? Colors.White : Colors.DeepSea, isSelected ? chosen : resting);
        icon.ShowPicture(picture);
        SetOnClickAction(select);
    }
}
