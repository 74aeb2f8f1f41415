namespace Velmorin.Client.Ui;

/// <summary>Sorting by it puts the rows of a list in their order: <c>list.Show(quests.OrderBy(StateOf), ...)</c>.</summary>
public enum RowState
{
    /// <summary>Something can be claimed: the row is framed.</summary>
    Claimable,
    Open,

    /// <summary>Pale: not yet.</summary>
    Locked,

    /// <summary>On sand, at the end of the list.</summary>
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
    Tween? fading;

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
            Ground = value switch
            {
                RowState.Claimable => Shapes.ClaimableCard,
                RowState.Claimed => Shapes.SandCard,
                _ => Shapes.Card,
            };
            fading?.Stop();
            Alpha = FullAlpha;
        }
    }

    float FullAlpha => state == RowState.Locked ? 0.6f : 1;

    public void FadeIn(double delay)
    {
        fading?.Stop();
        Alpha = 0;
        fading = this.Play(this.FadeTo(FullAlpha, Motion.Change.Seconds, Motion.Change.Ease, delay));
    }

    /// <summary>For a card that no state has, such as <see cref="Shapes.SeaCard"/>.</summary>
    protected ShapeStyle Ground
    {
        set => card.Style = value;
    }
}
