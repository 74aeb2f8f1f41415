namespace Velmorin.Client.Features;

/// <summary>A row of the hall's cards that scrolls sideways, and the wheel that turns while the server is asked for them.</summary>
public sealed class UnionCards : Node
{
    const double CardInterval = 0.06;

    /// <summary>Later cards are out of sight.</summary>
    const int CardsThatRise = 6;

    readonly Picture loadingIndicator = new Picture("ships-wheel").Turning();
    readonly CountPill emptyText = new("#label_empty", Colors.DeepSea, height: 64);
    [Unnamed] readonly ScrollView view = new() { Horizontal = true, Vertical = false };
    [Unnamed] readonly Row row;

    /// <param name="margin">Before the first card and after the last.</param>
    public UnionCards(float gap, float margin)
    {
        row = new Row(gap).Padded(new(margin, 24, margin, 14)).Spreading(Spread.Center);
        view.Add(row);
        Add(view.Fill(), emptyText.AtCenter(), loadingIndicator.AtCenter(0, 0, 160, 160));
    }

    public IEnumerable<UnionCard> Cards => row.Children.OfType<UnionCard>().Where(card => card.Active);

    public void Show<TCard, TItem>(IEnumerable<TItem> items, Func<TCard> make, Action<TCard, TItem> fill) where TCard : UnionCard =>
        row.Show(items, make, fill);

    public void ShowWaiting() => (loadingIndicator.Active, view.Active, emptyText.Active) = (true, false, false);

    /// <summary>Ends the waiting: the cards rise one by one.</summary>
    public void Unfold()
    {
        (loadingIndicator.Active, view.Active, emptyText.Active) = (false, true, !Cards.Any());
        view.Offset = Vector2.Zero;
        foreach (var (order, card) in Cards.Take(CardsThatRise).Index()) card.Rise(order * CardInterval);
    }
}
