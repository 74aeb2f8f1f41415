namespace Velmorin.Client.Ui;

/// <summary>A layer over the windows on which coins fly in a bow from what was tapped to the counter.</summary>
public sealed class FlyingCoins : Node
{
    const int Count = 8;
    const double Interval = 0.04;
    const float CoinSize = 44;

    /// <summary>How far the way bends aside, as a share of its length.</summary>
    const float Bend = 0.22f;

    public FlyingCoins()
    {
        this.Fill();
        BlocksPointer = false;
    }

    /// <summary>Ends when the first coin has arrived: the moment for the counter to count.</summary>
    public async Task Fly(Node from, Node to, string icon)
    {
        var (start, end) = (MiddleOf(from), MiddleOf(to));
        var way = end - start;
        Tween? first = null;
        for (var i = 0; i < Count; i++)
        {
            var coin = Coin(icon);
            // Each a little beside the others, alternating around the middle.
            var bend = Bend + (i % 3 - 1) * 0.06f;
            var aside = start + way / 2 + new Vector2(-way.Y, way.X) * bend;
            coin.Position = start;
            var flight = this.Play(Tween.Between(0, 1, share => coin.Position = OnCurve(start, aside, end, share),
                Motion.FlyingCoin.Seconds, Motion.FlyingCoin.Ease, i * Interval).For(coin).OnComplete(() => coin.Active = false));
            first ??= flight;
        }
        await first!.Ended(Life);
    }

    /// <summary>Coins that have arrived are used again.</summary>
    Picture Coin(string icon)
    {
        var coin = Children.OfType<Picture>().FirstOrDefault(c => !c.Active);
        if (coin is null) Add(coin = new Picture().AtBottomLeft(0, 0, CoinSize, CoinSize));
        coin.Pivot = new(0.5f);
        (coin.Active, coin.Address) = (true, icon);
        return coin;
    }

    Vector2 MiddleOf(Node node) => FromCanvas(node.ToCanvas(node.Size / 2));

    static Vector2 OnCurve(Vector2 start, Vector2 aside, Vector2 end, float share) =>
        Vector2.Lerp(Vector2.Lerp(start, aside, share), Vector2.Lerp(aside, end, share), share);
}
