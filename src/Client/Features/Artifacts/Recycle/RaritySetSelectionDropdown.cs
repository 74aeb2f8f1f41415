/*
 * Folds a grid of rarity check boxes under a clickable heading. Init makes one unticked box for
 * each distinct rarity and closes the grid; after that a box reports its rarity and new state to
 * the caller's callback. The grid's Active flag is the sole record of being open, and SetOpened
 * changes it together with the arrow.
 */
namespace Velmorin.Client.Features;

/// <summary>A check box for each rarity, folded away under a heading.</summary>
public sealed class RaritySetSelectionDropdown : Column
{
    readonly UIButton headerButton = new() { Height = 72, PressedScale = 0.98f, ClickSound = Sounds.Toggle };
    readonly Picture arrow = new();
    readonly Grid rows = new Grid(190, 64, 4, columns: 2).Padded(new(26, 12));

    public RaritySetSelectionDropdown()
    {
        var title = new Label(Texts.Strong(28, Colors.White), "#recycle_pick_by_rarity").Shrinking();
        headerButton.Add(new Row(12) { title.Growing(), arrow.Sized(34, 34) }.Padded(new(26, 0)).On(new ShapeStyle(22, Shapes.Second.Fill)).Fill());
        headerButton.SetOnClickAction(ToggleOpened);
        Add(headerButton, rows);
        this.On(Shapes.Card);
    }

    /// <summary>Closed, with none of them ticked.</summary>
    /// <param name="onRarityToggled">Hears the rarity and whether it is ticked now.</param>
    public void Init(IEnumerable<FellowRarity> available, Action<FellowRarity, bool> onRarityToggled)
    {
        // The caller passes one rarity per card, so five cards of two rarities still give two
        // boxes, in ascending order.
        rows.Show(available.Distinct().Order(), () => new UICheckBox(), (box, rarity) =>
            box.Named($"{rarity}").Init(false, description: rarity.ToLocalizationKey(), onClick: on => onRarityToggled(rarity, on)));
        SetOpened(false);
    }

    public void ToggleOpened() => SetOpened(!rows.Active);

    public void SetOpened(bool opened) => (rows.Active, arrow.Address) = (opened, opened ? "caret-up-bold" : "caret-down-bold");
}
