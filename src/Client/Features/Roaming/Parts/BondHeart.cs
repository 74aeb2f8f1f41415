namespace Velmorin.Client.Features;

/// <summary>A friendship as a heart that fills from below.</summary>
public sealed class BondHeart : Node
{
    /// <summary>The sign leaves this share of its height free, above and below.</summary>
    const float Rim = 0.14f;

    readonly Picture filling = new("heart-fill") { Tint = RoamingPeople.Pink, FillFrom = FillFrom.Bottom };
    readonly Label count;

    public BondHeart(float size)
    {
        (Width, Height) = (size, size);
        count = new(Texts.Strong(Math.Max(22, size * 0.22f), Colors.White) with { Strokes = [new(Colors.Hex(0x8E2550), Math.Max(5, size / 30))] });
        Add(new Picture("heart-fill").Fill(), new Picture("heart-fill") { Tint = RoamingPeople.PalePink }.Fill(size / 20), filling.Fill(size / 20));
        Add(count.AtCenter(0, size * 0.03f));
    }

    /// <param name="gained">The last steps, which run in before the eyes of the player.</param>
    public void Show(int has, int needs, int gained = 0)
    {
        count.ShowText(needs > 0 ? $"{has.Digits()}/{needs.Digits()}" : "");
        filling.FillAmount = Level(has - gained);
        if (gained > 0) this.Play(filling.FillTo(Level(has), Motion.CountUp.Seconds, Motion.CountUp.Ease).OnComplete(() => this.Pop()));

        float Level(int steps) => steps >= needs ? 1 : Rim + (1 - 2 * Rim) * Math.Max(0, steps) / needs;
    }

    /// <summary>A friendship that is complete needs only one number.</summary>
    public void ShowShort(int has, int needs)
    {
        Show(has, needs);
        if (has >= needs) count.Text = needs.Digits();
    }
}
