/*
 * Lists the shown gallery items as photos and narrows them to one character through a grid of
 * faces. Init rebuilds the items and the faces for the current profile, then hands over to
 * SelectCharacter, which face clicks go through as well to refill the photos and the counter. The
 * chosen id is written into the ShowData object that came with the window's data, so it is
 * remembered for as long as that object is passed in again.
 */
namespace Velmorin.Client.Features;

/// <summary>All pictures across both pages, the won ones first, below the faces that filter them.</summary>
public sealed class GalleryWindowGalleryPage(GameUi ui, GalleryModule gallery) : GalleryWindowPage(ui)
{
    public sealed class ShowData
    {
        /// <summary>As the pictures name who is in them, such as "fellow:tamsin"; empty for all.</summary>
        public string? CharacterId;
    }

    const float PageOffset = Right - Left - 4;

    /// <summary>Later photos are out of sight.</summary>
    const int PhotosThatAppear = 12;

    readonly AlbumGrid faces = new(new(GallerySmallCharacterButton.Diameter), gap: 20, perPage: 7, PageOffset);
    readonly ScrollList photos = new(new AlbumGrid(GalleryPhotoButton.PhotoSize, gap: 26, perPage: 2, PageOffset) { Padding = new(12, 24, 12, 14) })
    {
        RowsKeepPlace = true,
        Fades = false,
    };
    readonly AlbumCounter collected = new("image-fill", Colors.Teal);
    ShowData data = new();
    List<GalleryData> shown = [];

    protected override Node Layout() => new Column(8)
    {
        faces,
        photos.Growing(),
        new Row { collected },
    }.At(Left, Top, 1554, PageHeight + 8);

    public override void Init(GalleryWindow.ShowData showData)
    {
        data = showData.GalleryPageShowData;
        shown = [.. Ui.Player.Table<GalleryDataProvider>().ShownGallery(Profile, Quests).Values];
        // The empty id put in front stands for no filter. OfType drops the ids for which no face
        // was found, and unlocked faces come before locked ones, each group by name without regard
        // to case.
        var everybody = shown.SelectMany(item => item.Characters).Prepend("").Distinct().Select(id => GalleryFace.Of(Ui, id)).OfType<GalleryFace>()
            .OrderByDescending(face => face.IsUnlocked).ThenBy(face => face.Name, StringComparer.OrdinalIgnoreCase).ToList();
        faces.Show(everybody, () => new GallerySmallCharacterButton(), (button, face) => button.Init(face, () => OnCharacterClick(face)));
        // A remembered character whose face is gone or locked falls back to the empty id, so to
        // all pictures.
        SelectCharacter(everybody.Find(face => face.Id == data.CharacterId) is { IsUnlocked: true } remembered ? remembered.Id : "");
    }

    public override void Unfold()
    {
        photos.Unfold();
        // Each photo starts 0.04 after the one before: the first at 0, the twelfth at 11 * 0.04 =
        // 0.44.
        foreach (var (index, photo) in photos.Rows.Children.OfType<GalleryPhotoButton>().Take(PhotosThatAppear).Index()) photo.Appear(index * 0.04);
    }

    void OnCharacterClick(GalleryFace face)
    {
        if (!face.IsUnlocked) return;
        SelectCharacter(face.Id);
        Unfold();
        this.PlaySound("camera_shutter");
    }

    void SelectCharacter(string id)
    {
        data.CharacterId = id;
        foreach (var button in faces.Children.OfType<GallerySmallCharacterButton>()) button.SetSelected(button.Id == id);
        // The unlock state is worked out once per item and kept beside it, so order, buttons and
        // counter agree. The sort is stable: won and unwon pictures each keep the table's order.
        var items = shown.Where(item => id.Length == 0 || item.Characters.Contains(id))
            .Select(item => (Item: item, IsUnlocked: item.IsUnlocked(Profile, Quests))).OrderByDescending(picture => picture.IsUnlocked).ToList();
        photos.Show(Enumerable.Range(0, items.Count), () => new GalleryPhotoButton(),
            (button, place) => button.Init(items[place].Item, items[place].IsUnlocked, place, gallery.OpenIfUnlocked));
        // Counts within the filter: a character with 8 pictures, 3 of them won, gives 3 and 8.
        collected.Text = Ui.Localization.GetTranslation("#gallery_window_gallery_page_collected_count", items.Count(item => item.IsUnlocked), items.Count);
    }
}
