/*
 * Builds two buttons out of stacked layers and changes their look by switching child nodes on and
 * off. The multiplier button is told its state through Show, while the helper button reads the
 * player's count itself and keeps its chosen state in the ring. Neither one follows changes here,
 * so the owner has to call Show or ShowCount again once something has changed.
 */
namespace Velmorin.Client.Features;

/// <summary>"×8": white when it can be chosen, teal in a golden ring when it is, grey with a lock when it can't.</summary>
public sealed class MultiplierButton : UIButton
{
    readonly ChosenRing ring = new(28);
    readonly Shape face = new(Shapes.Button(Shapes.Quiet));
    readonly Label text;
    readonly TickDisc selectedMark = new(48);
    readonly LockDisc lockMark = new(48);

    public MultiplierButton(ulong multiplicator)
    {
        (Width, Height, PressedScale) = (156, 100, 0.96f);
        text = new Label(Texts.OnButton(Colors.DeepSea, size: 44), $"×{multiplicator.Digits()}");
        Add(ring.Fill(new(-8, -8, -8, -16)), face.Fill(), text, selectedMark.AtTopRight(-16, -20), lockMark.AtTopRight(-16, -20));
    }

    public void Show(bool isSelected, bool isUnlocked)
    {
        // Selection is tested before the lock: (false, true) gives Quiet, (false, false) gives
        // Disabled, and a selected button gets Second.
        var look = isSelected ? Shapes.Second : isUnlocked ? Shapes.Quiet : Shapes.Disabled;
        (face.Style, text.Color) = (Shapes.Button(look), look.Text);
        (ring.Active, selectedMark.Active, lockMark.Active) = (isSelected, isSelected, !isUnlocked);
    }
}

/// <summary>A booster or a shell, with how many the player has.</summary>
public sealed class HelperButton : UIButton
{
    readonly GameUi ui;
    readonly ChosenRing ring = new(70);
    readonly CountPill count = CountPill.Order();

    public HelperButton(GameUi ui, string resourceId, float size = 136)
    {
        (this.ui, ResourceId, Width, Height, PressedScale) = (ui, resourceId, size, size, 0.94f);
        Add(ring, new Shape(Shapes.RoundButton).Fill(), new Picture(ui.IconOf(resourceId)).Sized(size * 0.76f, size * 0.76f), count.AtTopRight(-8, -8));
    }

    public string ResourceId { get; }

    public bool IsOwned => ui.Player.Count(ResourceId) > 0;

    public bool IsChosen
    {
        get => ring.Active;
        set => ring.Active = value;
    }

    /// <summary>
    /// With evenNone false a count of 0 leaves the pill's text empty; with true the number is
    /// written even then.
    /// </summary>
    public void ShowCount(bool evenNone) => count.Text = evenNone || IsOwned ? ui.Player.Count(ResourceId).Short() : "";

    public Label MakeName(TextAlign align) =>
        new Label(Texts.Body with { Color = Colors.Cream, Align = align, LineHeight = 32 }, $"#{ResourceId}").Shrinking();
}
