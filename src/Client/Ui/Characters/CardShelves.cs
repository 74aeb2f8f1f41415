namespace Velmorin.Client.Ui;

/// <summary>Cards that stand in rows on wooden shelves, as many shelves as they need.</summary>
public sealed class CardShelves : Stack
{
    const float ShelfHeight = 64, Gap = 28;

    /// <summary>Below each card, for its shelf.</summary>
    const float Below = 34;

    [Unnamed] readonly Node shelves = new Node().Fill().Floating();
    [Unnamed] readonly Grid cards;
    readonly float cardHeight;
    readonly int columns;

    public float ShelfWidth { get; init; } = 1860;

    /// <summary>So many stand there even when they are empty.</summary>
    public int FewestShelves { get; init; }

    public CardShelves(float cardWidth, float cardHeight, int columns)
    {
        (this.cardHeight, this.columns) = (cardHeight, columns);
        AddPart(shelves);
        AddPart(cards = new Grid(cardWidth, cardHeight + Below, Gap, columns) { Centered = true });
    }

    public override Node ContentNode => cards;

    /// <summary>After cards have come or gone. Without any shelf, it takes no room.</summary>
    public void FitShelves()
    {
        var rows = Math.Max(FewestShelves, (cards.Children.Count(card => card.Active) + columns - 1) / columns);
        Active = rows > 0;
        shelves.Show(Enumerable.Range(0, rows), () => new Picture("card-shelf"),
            (shelf, row) => shelf.AtTop(row * (cardHeight + Below + Gap) + cardHeight - 6, ShelfWidth, ShelfHeight));
    }
}
