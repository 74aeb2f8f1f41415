namespace Velmorin.Client.Features;

/// <summary>A fellow's card in a row that is only looked at, and at its foot what the fellow has gained.</summary>
sealed class CrewCard : Node
{
    readonly CountPill powerUpText = CountPill.Bonus();

    public CrewCard(float width, float height)
    {
        (Width, Height, Card) = (width, height, new(width, height));
        Add(Card.Fill(), powerUpText.AtBottom(-20));
    }

    [field: Unnamed]
    public FellowPreview Card { get; }

    /// <param name="order">They come one after the other.</param>
    public void Appear(int order, string gain = "")
    {
        powerUpText.Text = gain;
        Card.Arrive(new(0, -40), order * RewardCard.Interval);
        powerUpText.Arrive(new(0, -30), Motion.Progress.Seconds + order * RewardCard.Interval);
    }
}
