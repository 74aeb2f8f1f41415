namespace Velmorin.SharedRules;

/// <summary>A fellow and the deck it fights in.</summary>
public sealed record PvPDeckAndFellowWrapper(FellowOwnedData Fellow, PvPDeckServerData Deck);
