/*
 * Draws one artifact skill as a button: a temperament disc in a progress ring, its percentage
 * below and a frame when selected. Init shows a skill that exists and InitEmpty a question mark.
 * Both set the ring and the badge themselves and leave the rest to Show, so an item that is used
 * again keeps nothing from its last skill.
 */
namespace Velmorin.Client.Features;

/// <summary>One skill of an artifact: its temperament in a ring that fills with its value.</summary>
public sealed class ArtifactSkillViewItem : UIButton
{
    static readonly ShapeStyle chosen = new(20, Colors.LightGold.WithAlpha(110)) { Outline = new(Colors.Gold, 3) };
    static readonly SKColor mismatchInk = Colors.Hex(0x413133);

    readonly Shape selectedContainer = new(chosen);
    readonly Ring filledProgress;
    readonly TemperamentDisc coreType;
    readonly Label unknown;
    readonly Label coreBuffValue;
    readonly bool isOnDark;
    /// <summary>
    /// Holds the ring, the question mark and the disc, so fading and FlipIn affect these together
    /// and leave the value and the selection frame alone.
    /// </summary>
    [Unnamed] readonly Node dial;

    /// <param name="onDark">On a showcase, where it is only looked at.</param>
    public ArtifactSkillViewItem(float size = 104, bool onDark = false)
    {
        (Width, Height, isOnDark, PressedScale, SuppressUnassignedClickLog) = (size + 20, size + 64, onDark, onDark ? 1 : 0.96f, true);
        (filledProgress, coreType) = (new(Colors.Stamina.To, size * 0.08f), new(size * 0.82f));
        unknown = new(Texts.Title(size * 0.45f, Colors.White), "?");
        coreBuffValue = new(Texts.Strong(onDark ? 40 : 28, Colors.White).InMiddle());
        dial = new Shape(new(Form.Pill, Colors.Track) { Outline = new(Colors.Cream, 2) }) { filledProgress.Fill(2), unknown.AtCenter(), coreType.AtCenter() };
        Add(selectedContainer.Fill(), dial.AtTop(12, size, size), coreBuffValue.FillBottom(52));
    }

    /// <param name="isFadeEnabled">It does nothing for the fellow.</param>
    public void Init(ArtifactEnhanceServerData skill, Constants constants, bool isSelected = false, bool isFadeEnabled = false, bool isBadgeEnabled = false)
    {
        // The cast keeps the division fractional: a value of 30 against an end value of 120 fills
        // a quarter of the ring. A value beyond the end leaves the ring full.
        filledProgress.Amount = Math.Clamp((float)skill.Value / constants.artifact_chances_enhance_end_value, 0, 1);
        Show(skill.CoreType, $"+{skill.Value.Digits()}%", isSelected, isFadeEnabled);
        // The selected skill goes without a badge, even when the caller asks for one.
        SetBadgeState(isBadgeEnabled && !isSelected);
    }

    /// <summary>A skill that is still to come.</summary>
    public void InitEmpty()
    {
        filledProgress.Amount = 0;
        Show(CoreType.No, "???", isSelected: false, isFaded: true);
        SetBadgeState(false);
    }

    void Show(CoreType type, string value, bool isSelected, bool isFaded)
    {
        (coreType.Type, unknown.Active, selectedContainer.Active) = (type, type == CoreType.No, isSelected);
        // Only a real temperament is dimmed. InitEmpty also passes isFaded, but its question mark
        // stays at full strength and, off a showcase, just the text takes the muted ink.
        dial.Alpha = isFaded && type != CoreType.No ? 0.55f : 1;
        (coreBuffValue.Text, coreBuffValue.Color) = (value, isOnDark ? Colors.White : isFaded ? mismatchInk : Colors.PositiveOnCream);
    }

    /// <summary>Turns over like a card.</summary>
    public void FlipIn() => dial.Play(Tween.Between(0.05f, 1, width => dial.Scale = new(width, 1), Motion.RewardCard.Seconds, Motion.RewardCard.Ease));

    protected override NotificationDot NewDot() => new NotificationDot().AtTopRight(4, 8);
}
