/*
 * Draws a look as a tappable card, with ground and portrait inside a frame and the marks on top.
 * Init shows it in a person's wardrobe, where what they have, wear and have selected decides the
 * marks; InitPrize shows it as something to win. Both replace the click action, so a card can be
 * filled again for another look.
 */
namespace Velmorin.Client.Features;

/// <summary>The card of one look.</summary>
public sealed class CharacterSkinPreview : UIButton
{
    const float CardWidth = 196, CardHeight = 282, PortraitWidth = 255;

    static readonly Fill everyday = new(Colors.Hex(0xE0F4EF), Colors.Hex(0xBFE9E3));
    static readonly Fill unknown = new(Colors.Hex(0x6A6FA8), Colors.Hex(0x474C80));

    readonly ChosenRing ring = new(22, 4);
    readonly Shape ground = new(new(Form.Rectangle, everyday));
    readonly Picture portrait = new() { DrawnWidth = PortraitWidth };
    readonly StarRow stars = new(26);
    readonly LockDisc lockDisc = new(60);
    readonly TickDisc equippedMark = new(48);

    public CharacterSkinPreview()
    {
        (Width, Height, PressedScale, ClickSound) = (CardWidth, CardHeight, 0.96f, "cloth");
        // At 255 by 382.5 the portrait is larger than the whole card of 196 by 282, so it is
        // clipped to the area inside the frame.
        Add(ring, new Node { ground.Fill(), portrait.AtTop(10, PortraitWidth, PortraitWidth * 1.5f) }.Fill(new Padding(14, 20, 14, 26)).Clipped(14));
        Add(new Picture("skin-card-frame").Fill(), stars.AtBottom(12), lockDisc.AtCenter(0, -30), equippedMark.AtTopRight(-6, 4));
    }

    /// <summary>Empty for the everyday look.</summary>
    public string Id { get; private set; } = "";

    /// <param name="skin">Null for the everyday look.</param>
    public void Init(Character character, CharacterSkinData? skin, string selectedId, Action<string> onClick)
    {
        (Id, portrait.Address) = (skin?.SkinId ?? "", (skin?.Assets ?? character.DefaultAssets).PreviewBig);
        Name = "SkinPreview_" + Id;
        var isUnlocked = character.HasSkin(Id);
        // Being locked goes before everything else, so a locked look doesn't show the colours of
        // its grade.
        ground.Style = new(Form.Rectangle, !isUnlocked ? unknown : skin is null ? everyday : RarityLook.Of(skin.Grade.ToFellowRarity()).Fill);
        (portrait.Tint, lockDisc.Active) = (isUnlocked ? Colors.White : Colors.Unknown, !isUnlocked);
        // Grades are measured in units of star1, and the whole division counts them: star1 itself
        // gives one star, twice its value gives two.
        stars.Count = (int)(skin?.Grade ?? CharacterSkinGrade.Base) / (int)CharacterSkinGrade.star1;
        (ring.Active, equippedMark.Active) = (Id == selectedId, character.IsOwned && Id == character.WornSkin);
        SetBadgeState(skin is not null && character.SkinHasDot(Id));
        // Id is read when the card is tapped, so the callback gets the look that the card shows at
        // that moment.
        SetOnClickAction(() => onClick(Id));
    }

    /// <summary>As something to win: in full colour, whoever has it.</summary>
    public void InitPrize(CharacterSkinData skin, Action onClick)
    {
        (Id, portrait.Address, portrait.Tint) = (skin.SkinId, skin.Assets.PreviewBig, Colors.White);
        ground.Style = new(Form.Rectangle, RarityLook.Of(skin.Grade.ToFellowRarity()).Fill);
        stars.Count = (int)skin.Grade / (int)CharacterSkinGrade.star1;
        // Lock, tick and ring speak of a person's own wardrobe, which a prize has no part in.
        ring.Active = lockDisc.Active = equippedMark.Active = false;
        SetOnClickAction(onClick);
    }
}
