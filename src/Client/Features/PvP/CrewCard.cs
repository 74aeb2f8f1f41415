namespace Velmorin.Client.Features;

/// <summary>A fellow's card in a row that is only looked at, and above it what the fellow has gained.</summary>
sealed class CrewCard : Node
{
    readonly Label powerUpText = new Label(Texts.FloatingGain with { Size = 44 }).Shrinking();

    public CrewCard()
    {
        (Width, Height) = (ArenaLook.CardWidth, ArenaLook.CardHeight);
        Add(Card.Fill(), new Node { powerUpText.Fill() }.AtTop(-80, 180, 64));
    }

    [field: Unnamed]
    public FellowPreview Card { get; } = new(ArenaLook.CardWidth, ArenaLook.CardHeight);

    /// <param name="order">They come one after the other.</param>
    public void Appear(int order, string gain = "")
    {
        powerUpText.Text = gain;
        Card.Arrive(new(0, -40), order * RewardCard.Interval);
        powerUpText.Arrive(new(0, -90), Motion.Progress.Seconds + order * RewardCard.Interval);
    }
}
