namespace Velmorin.Client.Features;

/// <summary>One shelf of the stall.</summary>
public sealed class ShopWindowScrollShelf(GameUi ui, Action onBought) : Node
{
    public const int Places = 5;

    /// <summary>Where the upper shelf is in the stall's picture; the lower one follows it.</summary>
    public static readonly SKRect Upper = SKRect.Create(84, 204, 1472, 390);

    readonly Row elements = new() { Padding = new(16, 0) };
    readonly Picture wall = Stall();

    public static Picture Stall() => new Picture("shop-stall").Sized(1640, 1060);

    /// <param name="scrolls">Then it takes its part of the stall along.</param>
    public void Init(IEnumerable<ActivityShopWrapper> offers, int number, bool scrolls)
    {
        wall.At(-Upper.Left, -(number == 0 ? Upper.Top : Upper.Bottom));
        Clip = wall.Active = scrolls;
        elements.Show(offers, () => new ShopWindowScrollElement(ui, onBought), (element, offer) => element.Init(offer));
    }

    protected override Node Layout()
    {
        (Width, Height) = (Upper.Width, Upper.Height);
        return new Node { wall, elements.Fill() }.Fill();
    }
}
