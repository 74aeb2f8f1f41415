/*
 * Shows one GalleryFace as a round button and loads its portrait only while it is enabled. Init
 * and OnEnabled both start LoadPortrait, and OnDisabled releases the image, so a button that comes
 * back has to load again.
 */
namespace Velmorin.Client.Features;

/// <summary>A face on the colour of its rarity, or "All".</summary>
public sealed class GallerySmallCharacterButton : UIButton
{
    public const float Diameter = 82;

    readonly ChosenRing ring = new(Diameter / 2, width: 6);
    readonly Picture background = new() { PreserveAspect = false };
    [Unnamed] readonly AddressableImageAndTextureLoader portrait = new();
    readonly Shape shadow = new(new(Form.Rectangle, Colors.Unknown.WithAlpha(190)));
    readonly Stack all = new() { ChildAlign = Align.Center };
    GalleryFace? face;

    public GallerySmallCharacterButton()
    {
        all.Add(new Label(Texts.Strong(24, Colors.White).InMiddle(), "#gallery_all").Shrinking());
        Add(ring, new Shape(new(Form.Pill, Colors.White)).Fill());
        // Portraits reach down to the chest; here only the head has room.
        Add(new Node { background.Fill(), portrait.AtTop(-12, 108, 108), shadow.Fill() }.Fill(4).Clipped(Diameter / 2 - 4));
        Add(all.On(new ShapeStyle(Form.Pill, Shapes.Second.Fill)).Fill(4));
    }

    public string Id => face?.Id ?? "";

    public void Init(GalleryFace shown, Action onClick)
    {
        // GalleryFace is a record, so this compares its values, and an equal face isn't loaded
        // again. It has to be read before face is overwritten.
        var isNew = shown != face;
        (face, Name) = (shown, "Face_" + shown.Id);
        (all.Active, shadow.Active) = (Id.Length == 0, !shown.IsUnlocked);
        background.Address = CommonSprites.RarityCharacterBgIcon(shown.Rarity);
        SetOnClickAction(onClick);
        if (isNew) WhileActive.Start(LoadPortrait);
    }

    public void SetSelected(bool isSelected) => ring.Active = isSelected;

    protected override void OnEnabled() => WhileActive.Start(LoadPortrait);

    protected override void OnDisabled()
    {
        base.OnDisabled();
        portrait.Release();
    }

    async Task LoadPortrait(CancellationToken token)
    {
        // The face is held in a local, so an Init during the wait can't mix its look into this
        // load. An empty portrait or a failed load ends here.
        if (face is not { Portrait.Length: > 0 } shown || !await portrait.Load(shown.Portrait, shown.ColorMap ?? "", token)) return;
        // Dyeing works on the portrait's material, so it follows the load.
        shown.Look?.Dye(portrait.Material);
    }
}
