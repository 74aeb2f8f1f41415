namespace Velmorin.Client.Features;

/// <summary>The name of a shop over its stall. Where there are several, those of the others are cream, and lead there.</summary>
public sealed class ShopSign : UIButton
{
    static readonly ShapeStyle chosen = new(26, Colors.Head) { Outline = new(Colors.Cream, 5), Edge = new(Colors.Ink, 7) };
    static readonly ShapeStyle other = chosen with { Fill = Colors.Panel, Edge = new(Colors.PaperEdge, 7) };

    readonly Shape board = new(chosen);
    readonly Label title = new Label(Texts.WindowTitle).Shrinking();

    public ShopSign()
    {
        (Width, Height, Grow, PressedScale, ClickSound) = (100, 112, 1, 0.96f, Sounds.Tab);
        Add(board.Fill(), title.Fill(new Padding(16, 6)));
    }

    public void Init(string visualGroup, bool isSelected, bool isAlone, Action<string> select)
    {
        title.Style = Texts.Title(isAlone ? 54 : 32, Colors.Cream).InMiddle();
        (board.Style, title.Color, title.Text) = (isSelected ? chosen : other, isSelected ? Colors.Cream : Colors.DeepSea, "#bank_shop_button_" + visualGroup);
        SetOnClickAction(() => select(visualGroup));
    }
}
