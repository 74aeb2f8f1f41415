namespace Velmorin.Client.Ui;

/// <summary>A group of cards under its heading.</summary>
public sealed class RewardsContainer : Column
{
    readonly SectionRule title = new();

    public RewardsContainer() : base(26) => Add(title, Container);

    [field: Unnamed]
    public Grid Container { get; } = new(RewardCard.Normal, 216, 30) { Centered = true };

    public void Init(string titleLocalized) => title.Text = titleLocalized;
}
