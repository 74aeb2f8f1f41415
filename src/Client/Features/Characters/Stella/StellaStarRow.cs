namespace Velmorin.Client.Features;

/// <summary>Stars in the colour of their rarity, and the empty places after them.</summary>
public sealed class StellaStarRow(float size) : Row(size / 20)
{
    const string EmptyStar = "stella-star-empty";

    /// <summary>The last that is filled.</summary>
    public Node? Newest { get; private set; }

    public static string StarOf(FellowRarity rarity) => rarity switch
    {
        >= FellowRarity.UR => "stella-star-ur",
        >= FellowRarity.SSR => "stella-star-ssr",
        >= FellowRarity.SR => "stella-star-sr",
        _ => "stella-star-r",
    };

    public void Init(StellaStars stars)
    {
        Newest = null;
        this.Show(Enumerable.Range(0, stars.Room), () => new Picture().Sized(size, size), (star, i) =>
        {
            star.Address = i < stars.Filled ? StarOf(stars.Rarity) : EmptyStar;
            if (i < stars.Filled) Newest = star;
        });
    }
}
