namespace Velmorin.Client.Features;

/// <summary>A glass on the counter, with what it is worth and what it costs below.</summary>
public sealed class RoamingBarDrink : Node
{
    const float Lift = 16;

    readonly Picture glass;
    readonly UIButton glassButton = new();
    readonly Label worth = new Label(Texts.Strong(26, Colors.White).InMiddle()).Shrinking();
    readonly UIButton buyButton;

    public RoamingBarDrink(string picture, int bounds)
    {
        (Width, Height, Bounds) = (300, 640, bounds);
        buyButton = bounds == 1 ? Buttons.Main("#free") : Buttons.Price(size: ButtonSize.Compact);
        glassButton.Add(glass = new Picture(picture).Fill());
        glassButton.Hovered += isOver => this.Play(glass.MoveYTo(isOver ? Lift : 0, Motion.Change.Seconds, Motion.Change.Ease));
        Add(glassButton.AtTop(0, 282, 400));
        Add(new Column(10) { worth, buyButton }.Padded(new(16, 12, 16, 20)).On(new ShapeStyle(22, Colors.Shade(0.4f))).AtBottom(0, 300));
    }

    /// <summary>The steps of the friendship that it is worth.</summary>
    public int Bounds { get; }

    public void Init(GameUi ui, Func<Task> order)
    {
        (glass.Position, worth.Text) = (Vector2.Zero, ui.Text("#bound_plus_text", Bounds.Digits()));
        if (Bounds > 1) buyButton.ShowCost(ui, ResourcesUtils.Gems, RoamingCommandProcessor.GetDrinkPrice(ui.Player.Constants, Bounds));
        buyButton.SetOnClickAction(order);
        glassButton.SetOnClickAction(order);
    }

    public async Task SlideTo(Node guest)
    {
        var way = guest.ToCanvas(guest.Size / 2).X - ToCanvas(Size / 2).X;
        await this.Play(glass.MoveXTo(way + 160, Motion.CountUp.Seconds, Motion.CountUp.Ease));
    }
}
