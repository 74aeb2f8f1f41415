namespace Velmorin.Client.Ui;

/// <summary>Sorting by it puts the rows of a list in their order: <c>list.Show(quests.OrderBy(StateOf), ...)</c>.</summary>
public enum RowState
{
    /// <summary>Something can be claimed: the row is framed.</summary>
    Claimable,
    Open,

    /// <summary>Pale, at the end of the list.</summary>
    Claimed,
}

/// <summary>
/// One row of a list, on its own card. Derive from it and say what stands on the card:
/// <c>protected override Node Layout() => new Row(20) { icon, title.Growing(), button };</c>
/// </summary>
public abstract class ListRow : Stack
{
    [Unnamed] readonly Shape card = new(Shapes.Card);
    RowState state = RowState.Open;

    protected ListRow()
    {
        (Height, Padding) = (120, new(22, 0, 26, 4));
        Add(card.Fill().Floating());
    }

    public RowState State
    {
        get => state;
        set
        {
            state = value;
            card.Style = value == RowState.Claimable ? Shapes.ClaimableCard : Shapes.Card;
            Alpha = value == RowState.Claimed ? 0.62f : 1;
        }
    }
}
