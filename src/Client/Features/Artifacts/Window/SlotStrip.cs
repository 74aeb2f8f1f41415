namespace Velmorin.Client.Features;

/// <summary>Slots side by side. When there are too many they scroll, with an arrow at each end.</summary>
public sealed class SlotStrip : Node
{
    const float ScrollMoveStep = 200, ArrowRoom = 65;
    const double ScrollSeconds = 0.2;

    readonly UIButton scrollToLeftButton = Buttons.Round("caret-left-bold", size: 56);
    readonly UIButton scrollToRightButton = Buttons.Round("caret-right-bold", size: 56);
    [Unnamed] readonly ScrollView view = new() { Horizontal = true, Vertical = false };
    [Unnamed] readonly Row slots = new() { Spread = Spread.Center };

    public SlotStrip(float height)
    {
        Height = height;
        view.Add(slots);
        AddPart(view.Fill());
        AddPart(new Row { scrollToLeftButton, new Node().Growing(), scrollToRightButton }.Padded(new(6, 0, 6, height * 0.22f)).Fill());
        scrollToLeftButton.SetOnClickAction(() => Scroll(-ScrollMoveStep));
        scrollToRightButton.SetOnClickAction(() => Scroll(ScrollMoveStep));
    }

    public override Node ContentNode => slots;

    public bool Scrolls
    {
        set
        {
            scrollToLeftButton.Active = scrollToRightButton.Active = view.CanBeDragged = value;
            view.Fill(new Padding(value ? ArrowRoom : 0, 0));
        }
    }

    public void Rewind() => view.Offset = Vector2.Zero;

    public void Reveal(int index) => view.Reveal(slots.Children[index], room: 0);

    void Scroll(float by) => view.ScrollTo(view.Offset + new Vector2(by, 0), ScrollSeconds, Ease.Linear);
}
