/*
 * Shows a hub that opens and closes a wreath of buttons around it. An owner calls Clear, offers
 * its buttons, and then uses Mark and Select to show their state and the choice; the dial itself
 * doesn't know what is chosen. Toggle serves both the hub and the close button and animates the
 * wreath, whose alpha doubles as the measure of how far it is open.
 */
using State = Velmorin.Client.Features.InteractiveSceneActionButton.State;

namespace Velmorin.Client.Features;

/// <summary>A wreath at the screen's edge with a choice on it. Closed, only its hub is there, which shows what is chosen.</summary>
public sealed class InteractiveSceneDial : Node
{
    /// <summary>From the hub to the buttons.</summary>
    public const float Radius = 280;

    /// <summary>
    /// The scale matches an alpha of 0, where the wreath is about as wide as the hub: 860 * 0.15 =
    /// 129.
    /// </summary>
    const float Whole = 860, Hub = 148, ClosedScale = 0.15f;
    const double GrowSeconds = 0.25, TurnSeconds = 0.2;

    [Unnamed] readonly Node wreath = new() { Active = false };
    [Unnamed] readonly Node buttons = new();
    [Unnamed] readonly DialPicture chosen;
    readonly Shape divider = new(new(Form.Rectangle, Colors.PanelEdge));
    readonly Picture arrow = new("garden-pointer");
    readonly UIButton openButton = new() { PressedScale = 0.94f };
    readonly UIButton closeButton = Buttons.Round("x-bold", size: 64);
    Tween? growing, turning;

    public InteractiveSceneDial(bool ofDresses)
    {
        chosen = new DialPicture(ofDresses, Hub);
        openButton.Add(chosen.Fill());
        wreath.Add(
            new Picture("garden-wreath") { HitOpacity = Picture.Solid, TakesPointer = true }.Fill(),
            divider.AtCenter(Radius, 0, 164, 5),
            arrow.AtCenter(0, 0, 400, 400),
            buttons.Fill(),
            closeButton.AtCenter(ofDresses ? 40 : -40, -130));
        Add(wreath.AtCenter(0, 0, Whole, Whole), openButton.AtCenter(0, 0, Hub, Hub));
        openButton.SetOnClickAction(Toggle);
        closeButton.SetOnClickAction(Toggle);
    }

    public bool IsOpen { get; private set; }

    /// <summary>A line between an upper and a lower group.</summary>
    public bool IsDivided
    {
        set => divider.Active = value;
    }

    /// <summary>Empties and closes it.</summary>
    public void Clear()
    {
        // A running animation would go on writing alpha and scale over the closed state set below.
        growing?.Stop();
        // Copied first, because destroying a button changes the list of children.
        foreach (var button in buttons.Children.ToArray()) button.DestroyNow();
        (IsOpen, IsDivided, wreath.Active, wreath.Alpha, wreath.Scale) = (false, false, false, 0, new(ClosedScale));
        openButton.SetBadgeState(false);
        Select(null, "");
    }

    public void Offer(InteractiveSceneActionButton button, Action onClick)
    {
        button.SetOnClickAction(onClick);
        buttons.Add(button);
    }

    /// <summary>
    /// Reaches only the offered buttons; the hub and the close button still open and close the
    /// dial.
    /// </summary>
    public void SetInteractable(bool interactable) => buttons.Interactable = interactable;

    public void SetBadgeState(bool on) => openButton.SetBadgeState(on);

    /// <summary>Shows the choice on the hub and points at its button.</summary>
    public void Select(InteractiveSceneActionButton? button, string icon)
    {
        chosen.Show(icon);
        // An earlier turn would otherwise pull the arrow back towards the last choice.
        turning?.Stop();
        if (button is not null)
        {
            // The picture points to the left.
            var angle = button.Angle - 180;
            // An arrow already in sight turns to the new button. A hidden one is set at once, so
            // that it doesn't appear at an old angle and swing round.
            if (arrow.Active) turning = this.Play(arrow.RotateTo(angle, TurnSeconds));
            else arrow.Rotation = angle;
        }
        // Has to come after the test above, which asks whether the arrow was in sight before this
        // choice.
        arrow.Active = button is not null;
    }

    /// <summary>What is chosen shows neither lock nor dot.</summary>
    public static void Mark(InteractiveSceneActionButton button, bool isSelected, bool isAvailable, bool isUnseen)
    {
        // Being selected wins over being locked, so a chosen button shows its ring even if it
        // isn't available.
        button.SetState(isSelected ? State.Selected : isAvailable ? State.Default : State.Locked);
        button.SetBadgeState(isUnseen && !isSelected);
    }

    /// <summary>
    /// The wreath is active during both ways, or closing couldn't be seen; it is switched off only
    /// when the closing animation completes.
    /// </summary>
    void Toggle()
    {
        (IsOpen, wreath.Active) = (!IsOpen, true);
        this.PlaySound(IsOpen ? Sounds.Open : Sounds.Close);
        growing?.Stop();
        // Starts from the present alpha, so a tap halfway through turns the movement round without
        // a jump.
        growing = this.Play(Tween.Between(wreath.Alpha, IsOpen ? 1 : 0, Grow, GrowSeconds, Ease.OutCubic)).OnComplete(() => wreath.Active = IsOpen);

        // Alpha and scale move as one: at a share of 0.5 the scale is 0.15 + 0.85 * 0.5 = 0.575.
        void Grow(float share) => (wreath.Alpha, wreath.Scale) = (share, new(float.Lerp(ClosedScale, 1, share)));
    }
}
