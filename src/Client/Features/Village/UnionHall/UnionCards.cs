namespace Velmorin.Client.Features;

/// <summary>A row of the hall's cards that scrolls sideways, and the wheel that turns while the server is asked for them.</summary>
public sealed class UnionCards : Node
{
    const double CardInterval = 0.06;

    /// <summary>Later cards are out of sight.</summary>
    const int CardsThatRise = 6;

    /// <summary>A hall may hold hundreds: the others are made one by one, a screen ahead of the player's scrolling.</summary>
    const int CardsAtFirst = 10;

    readonly Picture loadingIndicator = new Picture("ships-wheel").Turning();
    readonly EmptyNote emptyText = new(onPicture: true);
    [Unnamed] readonly ScrollView view = new() { Horizontal = true, Vertical = false };
    [Unnamed] readonly Row row;

    /// <summary>How many cards there are to see before the player scrolls on.</summary>
    int reach = CardsAtFirst;
    Action? showNextCard;

    /// <param name="margin">Before the first card and after the last.</param>
    public UnionCards(float gap, float margin)
    {
        row = new Row(gap).Padded(new(margin, 24, margin, 14)).Spreading(Spread.Center);
        view.Add(row);
        view.Scrolled += () =>
        {
            if (view.Range.X - view.Offset.X < Size.X) showNextCard?.Invoke();
        };
        Add(view.Fill(), emptyText.AtCenter(), loadingIndicator.AtCenter(0, 0, 160, 160));
    }

    public IEnumerable<UnionCard> Cards => row.Children.OfType<UnionCard>().Where(card => card.Active);

    /// <summary>In place of all cards that are there. After no waiting the row stays where it was scrolled to.</summary>
    public void Show<TCard, TItem>(IReadOnlyList<TItem> items, Func<TCard> make, Action<TCard, TItem> fill) where TCard : UnionCard
    {
        foreach (var card in Cards) card.Active = false;
        var (spare, shown) = (new Queue<TCard>(row.Children.OfType<TCard>()), 0);
        showNextCard = ShowNext;
        while (shown < Math.Min(reach, items.Count)) ShowNext();

        void ShowNext()
        {
            if (shown == items.Count) return;
            if (!spare.TryDequeue(out var card)) row.Add(card = make());
            card.Active = true;
            fill(card, items[shown++]);
            reach = Math.Max(reach, shown);
        }
    }

    public void ShowWaiting() => (loadingIndicator.Active, view.Active, emptyText.Active, reach) = (true, false, false, CardsAtFirst);

    /// <summary>Ends the waiting: the cards rise one by one.</summary>
    public void Unfold()
    {
        (loadingIndicator.Active, view.Active, emptyText.Active) = (false, true, !Cards.Any());
        view.Offset = Vector2.Zero;
        foreach (var (order, card) in Cards.Take(CardsThatRise).Index()) card.Rise(order * CardInterval);
    }
}
