namespace Velmorin.Client.Features;

/// <summary>What the window about a fellow or a housemate is opened with. The window changes it while the player looks around.</summary>
public abstract record CharacterShowData<TPage>(string Id) where TPage : struct, Enum
{
    public string Id { get; set; } = Id;

    /// <summary>The ring that previous and next walk.</summary>
    public IReadOnlyList<string> AllIds { get; init; } = [];

    public TPage Page { get; set; }

    public CharacterSkinsPageView.ShowData SkinsPageShowData { get; init; } = new();

    /// <inheritdoc cref="ICharacterWindow.Offer"/>
    public SummonConfigData? Offer { get; init; }
}
