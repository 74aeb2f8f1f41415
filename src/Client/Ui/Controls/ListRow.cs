using Velmorin.Client.Ui.Theme;
using Velmorin.Engine.Scene;

namespace Velmorin.Client.Ui.Controls;

/// <summary>Sorting by it puts the rows of a list in their order: <c>list.Show(quests.OrderBy(StateOf), ...)</c>.</summary>
public enum RowState
{
    /// <summary>Something can be claimed: the row is framed.</summary>
    Claimable,
    Open,

    /// <summary>Pale, at the end of the list.</summary>
    Claimed,
}

/// <summary>One row of a list, on its own card. Derive from it, or fill it: <c>new ListRow { icon, title, button }</c>.</summary>
public class ListRow : Row
{
    readonly Shape card = new(Shapes.Card) { Floats = true };
    RowState state = RowState.Open;

    public ListRow() : base(20)
    {
        (Height, Padding) = (120, new(22, 0, 26, 4));
        Add(card.Fill());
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
