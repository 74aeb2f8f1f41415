namespace Velmorin.Client.Ui;

/// <summary>Parts, an arrow and what they make, over a bar of how many parts there are.</summary>
public sealed class CombineShowcase : Showcase
{
    const double FlightSeconds = 0.25;

    readonly Picture part = new();
    readonly RewardVisual product;
    readonly UISlider fill = new(Colors.Stamina, 36, Colors.Wash(0.6f));
    readonly GameUi ui;

    public CombineShowcase(GameUi ui) : base(Tone.Violet, 760)
    {
        (this.ui, ChildAlign) = (ui, Align.Stretch);
        product = new(ui, 168, square: true) { Interactable = false };
        Add(new Column(24)
        {
            new Row(24) { new Node { part.Fill() }.Sized(168, 168), new Picture("arrow-right-bold").Sized(52, 52), product }.Centered(),
            fill,
        }.Padded(new(36, 28, 36, 22)));
    }

    public void Init(ResourceConfigData parts, RewardBase makes)
    {
        var (owned, price) = (ui.Player.Count(parts.id), parts.exchange_resource_price);
        (part.Address, part.Position, part.Alpha) = (parts.icon, Vector2.Zero, 1);
        product.Init(makes);
        // Dark digits would be lost on the empty track.
        var count = $"{owned.Digits()}/{price.Digits()}";
        fill.Init(owned, price, owned >= price ? count : count.Colored(Colors.White));
    }

    /// <summary>The part flies into the product.</summary>
    public Tween Merge()
    {
        this.PlaySound("tile_merge_4");
        return this.Play(new TweenSequence()
            .Chain(part.MoveXTo(268, FlightSeconds, Ease.InQuad))
            .Together(part.FadeTo(0, FlightSeconds, Ease.InQuad))
            .Call(() => product.Pop()));
    }
}
