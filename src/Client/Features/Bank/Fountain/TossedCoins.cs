namespace Velmorin.Client.Features;

/// <summary>Coins that turn in the air on their way into the basin, which is where this node stands.</summary>
public sealed class TossedCoins : Node
{
    const double Flight = 0.6, Interval = 0.03;
    const float Arc = 480;

    static readonly string[] faces = ["fountain-coin-front", "fountain-coin-tilted", "fountain-coin-edge", "fountain-coin-tilted"];
    static readonly Vector2 hand = new(0, -300);

    /// <returns>Seconds until the first has landed.</returns>
    public double Toss(int count)
    {
        this.Show(Enumerable.Range(0, count), () => new Coin(), (coin, index) =>
        {
            var aim = new Vector2(count == 1 ? 150 : (index * 7 % count - (count - 1) / 2f) * 560 / count, index % 3 * -14);
            coin.Alpha = 0;
            coin.Play(new TweenSequence().Pause(index * Interval).Chain(Tween.Between(0, 1, way => coin.Fly(aim, way), Flight, Ease.Linear)));
        });
        return Flight;
    }

    sealed class Coin : Node
    {
        public Coin()
        {
            this.AtCenter(0, 0, 96, 96);
            Add(faces.Select(face => new Picture(face).Fill()));
        }

        public void Fly(Vector2 aim, float way)
        {
            Position = Vector2.Lerp(hand, aim, way) + new Vector2(0, Arc * 4 * way * (1 - way));
            (Scale, Alpha) = (new(float.Lerp(1.4f, 0.5f, way)), Math.Min(1, (1 - way) * 10));
            for (var i = 0; i < faces.Length; i++) Children[i].Alpha = (int)(way * 12) % faces.Length == i ? 1 : 0;
        }
    }
}
