/*
 * Shows one person of the left page as a tilted photo with name, count, dot and lock. Init can run
 * again on the same button for another person, so it sets both the open and the locked look each
 * time. GalleryPeople then calls SetSelected and Appear from outside.
 */
namespace Velmorin.Client.Features;

/// <summary>Somebody's photo with their name and count. Whoever isn't met yet lies in shadow.</summary>
public sealed class GalleryCharacterButton : UIButton
{
    public const float PhotoWidth = 214, PhotoHeight = 340;

    static readonly Fill[] grounds =
    [
        new(Colors.Hex(0xD2F5EE), Colors.Hex(0x7FD0CB)), new(Colors.Hex(0xFFF0C2), Colors.Hex(0xFFCF70)), new(Colors.Hex(0xFFDFCB), Colors.Hex(0xFFA48C)),
    ];

    readonly AlbumPhoto photo = new(PhotoWidth, PhotoHeight, foot: 90, taped: false) { Cut = (0.03f, 0.52f) };
    readonly Label nameText = new Label(Texts.Title(30, Colors.Ink).InMiddle()).Shrinking();
    readonly Label counter = new(Texts.Strong(22, Colors.Teal).InMiddle());
    readonly LockDisc lockDisc = new(64);

    public GalleryCharacterButton()
    {
        PressedScale = 0.96f;
        photo.Add(lockDisc.AtCenter());
        Add(photo.With(nameText.AtBottom(44, PhotoWidth - 20, 38)).With(counter.AtBottom(14, PhotoWidth - 20, 28)));
    }

    public string Id { get; private set; } = "";

    /// <summary>
    /// The lock disc is the only store of this state, so Init must set it before the colours below
    /// ask for it.
    /// </summary>
    public bool IsUnlocked => !lockDisc.Active;

    public void Init(GalleryPerson person, int place, Action<string> onClick)
    {
        (Id, lockDisc.Active) = (person.Who.Id, !person.Who.IsOwned);
        Name = "GalleryCharacterButton_" + Id;
        (nameText.Text, counter.Text) = (person.Name, $"{person.Unlocked.Digits()}/{person.All.Digits()}");
        nameText.Color = counter.Color = IsUnlocked ? null : Colors.MutedInk;
        // Each row of three starts one colour further back, so no photo has the colour of the one
        // above it: places 0 to 2 give 0, 1, 2; places 3 to 5 give 2, 0, 1; places 6 to 8 give 1,
        // 2, 0.
        photo.Ground = IsUnlocked ? grounds[(place + place / grounds.Length * 2) % grounds.Length] : AlbumPhoto.Shadowed;
        photo.Tint = IsUnlocked ? Colors.White : Colors.Unknown;
        photo.Stick(place);
        photo.Show(person.Who.WornAssets.PreviewBig);
        SetBadgeState(person.HasBadge);
        // Locked photos pass the tap on as well; the receiver decides whether to refuse it.
        SetOnClickAction(() => onClick(Id));
    }

    public void SetSelected(bool isSelected) => photo.IsChosen = isSelected;

    public void Appear(double delay) => photo.Appear(delay);
}
