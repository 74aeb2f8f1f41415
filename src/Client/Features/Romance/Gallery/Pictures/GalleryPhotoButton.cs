/*
 * Shows one gallery item as a photo with a title, or as a shadowed photo under a lock. Init sets
 * every part that depends on the lock, so a button can be given another item later.
 */
namespace Velmorin.Client.Features;

/// <summary>A picture of the album with its title. A locked one gives neither away.</summary>
public sealed class GalleryPhotoButton : UIButton
{
    public static readonly Vector2 PhotoSize = new(332, 296);

    readonly AlbumPhoto photo = new(PhotoSize.X, PhotoSize.Y, foot: 54);
    readonly Label title = new Label(Texts.Title(24, Colors.Ink).InMiddle() with { LineHeight = 24 }) { VerticalAlign = Align.Center }.Shrinking();
    readonly LockDisc lockDisc = new(76);

    public GalleryPhotoButton()
    {
        PressedScale = 0.97f;
        photo.Add(lockDisc.AtCenter());
        Add(photo.With(title.AtBottom(3, PhotoSize.X - 20, 48)));
    }

    public string GalleryId { get; private set; } = "";

    public bool IsUnlocked => !lockDisc.Active;

    /// <summary>
    /// The caller works out isUnlocked; place only goes to the photo's Stick. A locked button still
    /// reports its tap, with its GalleryId.
    /// </summary>
    public void Init(GalleryData item, bool isUnlocked, int place, Action<string> onClick)
    {
        (GalleryId, Name, lockDisc.Active) = (item.Id, "GalleryPhotoButton_" + item.Id, !isUnlocked);
        title.Text = isUnlocked ? $"#gallery_id_{item.Id}_title" : "#character_id_unknown_name";
        photo.Ground = isUnlocked ? Colors.Sand : AlbumPhoto.Shadowed;
        // Null instead of the preview keeps a locked picture from being shown under the disc.
        photo.Show(isUnlocked ? item.Preview : null);
        photo.Stick(place);
        SetOnClickAction(() => onClick(GalleryId));
    }

    public void Appear(double delay) => photo.Appear(delay);
}
