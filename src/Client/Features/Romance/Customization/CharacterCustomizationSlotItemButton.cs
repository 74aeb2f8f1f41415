/*
 * Shows one wearable item as a card with picture, lock and selection ring. The lock mark and the
 * ring hold the state themselves, and IsUnlocked and IsSelected read it back from them. Slot and
 * Item must be set before Init, which takes Name from Item.
 */
namespace Velmorin.Client.Features;

/// <summary>A hair style, an accessory or, large, an outfit.</summary>
public sealed class CharacterCustomizationSlotItemButton : UIButton
{
    readonly ChosenRing ring;
    [Unnamed] readonly WardrobePicture picture;
    readonly LockDisc lockMark;

    public CharacterCustomizationSlotItemButton(float height, bool isLarge)
    {
        var (radius, frame) = isLarge ? (24, 5) : (20, 3);
        PressedScale = isLarge ? 0.97f : 0.92f;
        ring = new ChosenRing(radius, 6);
        // A card of 92 gets a picture of 86 with corners of 17, a large one of 290 gets 280 and
        // 19, which leaves an even frame.
        picture = new WardrobePicture(radius - frame, height - 2 * frame, zoom: isLarge ? 1.36f : 1).Fill(frame);
        lockMark = isLarge ? new LockDisc().AtCenter(0, -20) : new LockDisc(36).AtBottomRight(-6, -6);
        var card = new ShapeStyle(radius, Colors.White) { Shadow = isLarge ? new(Colors.Shade(0.2f), 8, 4) : null };
        Add(ring, new Shape(card).Fill(), picture, lockMark);
    }

    public string Slot { get; set; } = "";

    public string Item { get; set; } = "";

    public bool IsUnlocked => !lockMark.Active;

    public bool IsSelected => ring.Active;

    /// <param name="onClick">Gets slot and item, also of a locked one.</param>
    public void Init(string icon, bool isUnlocked, Action<string, string> onClick)
    {
        (Name, lockMark.Active) = (Item, !isUnlocked);
        picture.Show(icon, !isUnlocked);
        // Slot and Item are read at the tap, not now.
        SetOnClickAction(() => onClick(Slot, Item));
    }

    public void ToggleSelection(bool selected) => ring.Active = selected;
}
