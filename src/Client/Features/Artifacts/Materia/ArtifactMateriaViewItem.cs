/*
 * One button with two faces: Init shows a stone with its level, InitEmpty a socket that can be
 * opened or is locked. Each sets the parts that the other may have changed, so a socket can go
 * from empty to filled without being rebuilt. DropIn and Sparkle only animate the stone and belong
 * after the Init that shows it.
 */
namespace Velmorin.Client.Features;

/// <summary>A socket for a materia: with its stone, ready to open, or locked.</summary>
public sealed class ArtifactMateriaViewItem : UIButton
{
    /// <summary>
    /// 22.5 is half of the 45 degrees between two corners, which turns a side to where a corner
    /// would be.
    /// </summary>
    static readonly Polygon octagon = new(8, 22.5f);
    static readonly ShapeStyle setting = new(octagon, new Fill(Colors.LightGold, Colors.Hex(0xE09A26))) { Edge = new(Colors.Hex(0x94600F), 6) };
    static readonly ShapeStyle chosenSetting = setting with { Outline = new(Colors.White, 5), Shadow = new(Colors.Gold, 22) };

    readonly Shape frame = new(setting);
    readonly Picture stone = new();
    readonly TickDisc plus = new(66, "plus-bold");
    readonly LockDisc lockDisc = new(66);
    readonly Label level = new(Texts.Strong(38, Colors.White).InMiddle());
    readonly Label unlockText = new Label(Texts.Strong(22, Colors.Cream).OverPicture().InMiddle() with { LineHeight = 25 }).Shrinking();

    /// <summary>
    /// Locked sockets have a null click action, hence the silenced log. The frame ends at 22 + 196
    /// = 218, and the remaining 92 are the text strip's 84 plus its margin of 8. Level and unlock
    /// text share that strip, so only one of them may show.
    /// </summary>
    public ArtifactMateriaViewItem()
    {
        (Width, Height, PressedScale, SuppressUnassignedClickLog) = (206, 310, 0.96f, true);
        frame.Add(new Shape(new(octagon, Colors.Wash(1))).Fill(20), stone.AtCenter(0, 0, 132, 132), plus.AtCenter(), lockDisc.AtCenter());
        Add(frame.AtTop(22, 196, 196), level.FillBottom(84, 8), unlockText.FillBottom(84, 8, margin: 4));
    }

    public void Init(string icon, string levelText, bool isSelected, Action onClickAction)
    {
        (stone.Address, stone.Alpha, frame.Style) = (icon, 1, isSelected ? chosenSetting : setting);
        plus.Active = lockDisc.Active = unlockText.Active = false;
        level.ShowText(levelText);
        SetOnClickAction(onClickAction);
    }

    /// <param name="onEnableAction">Null while it is locked.</param>
    public void InitEmpty(string icon, string whyLocked, Action? onEnableAction)
    {
        (stone.Address, stone.Alpha, frame.Style, level.Active) = (icon, 0.5f, setting, false);
        (plus.Active, lockDisc.Active) = (onEnableAction is not null, onEnableAction is null);
        // Goes by the flag set just above: with an action the text invites to open, without one it
        // gives the reason for the lock.
        unlockText.ShowText(plus.Active ? "#materia_can_open" : whyLocked);
        unlockText.Color = plus.Active ? Colors.Positive : Colors.Cream;
        SetOnClickAction(onEnableAction);
    }

    /// <summary>
    /// The delay lets the confirmation window fade out first, so that the landing is seen.
    /// </summary>
    public void DropIn() => stone.Arrive(from: new(0, 80), delay: Motion.WindowOut.Seconds);

    public void Sparkle() => stone.Pop(1.25f);

    protected override NotificationDot NewDot() => new NotificationDot().AtTopRight(14, 30);
}
