namespace Velmorin.Client.Features;

/// <summary>One chat as a card that is pressed as a whole: its photo, and "Open" or why it is locked.</summary>
public sealed class GalleryLoveDirectButton : UIButton
{
    public const float CardHeight = 330;
    const float PhotoWidth = 330, PhotoHeight = 264;

    readonly AlbumPhoto photo = new(PhotoWidth, PhotoHeight);
    readonly Picture noPhoto = new("love-letter");
    readonly Picture letter = new("love-letter") { Rotation = -8 };
    readonly UIButton open = Buttons.Main("#label_open");
    readonly LockDisc lockDisc = new();
    readonly Label lockLabel = new Label(Texts.Muted.InMiddle()).Shrinking();

    public GalleryLoveDirectButton()
    {
        (Height, PressedScale, open.BlocksPointer) = (CardHeight, 0.98f, false);
        photo.Add(noPhoto.AtCenter(0, 0, 140, 140));
        photo.Stick(0);
        Add(new Row(24)
        {
            new Node { photo }.Sized(PhotoWidth, PhotoHeight),
            new Column(26) { letter.Sized(110, 110).Centered(), open, lockDisc.Centered(), lockLabel }.Growing(),
        }.Padded(new(32, 10, 30, 0)).On(Shapes.Card).Fill());
    }

    /// <param name="photoAddress">Null until the picture is won.</param>
    /// <param name="lockReason">Null while the chat is open.</param>
    public void Init(string directId, string? photoAddress, string? lockReason, Action onClick)
    {
        Name = "GalleryLoveDirectButton_" + directId;
        photo.Show(photoAddress);
        noPhoto.Active = string.IsNullOrEmpty(photoAddress);
        (open.Active, lockDisc.Active) = (lockReason is null, lockReason is not null);
        letter.Active = open.Active && !noPhoto.Active;
        lockLabel.ShowText(lockReason ?? "");
        SetOnClickAction(onClick);
    }
}
