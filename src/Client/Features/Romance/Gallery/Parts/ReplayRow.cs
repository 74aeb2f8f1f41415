namespace Velmorin.Client.Features;

/// <summary>A scene that can be seen again: a part of the story, a walk, a date.</summary>
/// <param name="LockReason">Null while it is open.</param>
public sealed record Replay(string Title, string DialogueIds, string? GalleryId = null, string? LockReason = null)
{
    public bool IsUnlocked => LockReason is null;
}

/// <summary>The row of a <see cref="Replay"/>: the teal button plays it, the round one its picture. A locked row says why.</summary>
public sealed class ReplayRow(GameUi ui, GalleryModule gallery) : ListRow
{
    static readonly ButtonSize small = ButtonSize.Small with { MinWidth = 104, Padding = 0 };

    readonly Label title = new Label(Texts.RowTitle).Shrinking();
    readonly Label lockDescription = new Label(Texts.Small with { LineHeight = 26 }).Shrinking();
    readonly UIButton galleryButton = Buttons.Round("image-fill", size: 60);
    readonly UIButton dialogueButton = Buttons.Second(size: small);
    readonly UIButton lockButton = new() { new LockDisc(56).AtCenter() };

    protected override Node Layout()
    {
        (Height, Padding) = (84, new(24, 0, 18, 4));
        dialogueButton.Add(new Picture("play-fill").AtCenter(0, 0, 32, 32));
        return new Row(16) { new Column { title, lockDescription }.Growing(), galleryButton, dialogueButton, lockButton.Sized(104, 68) };
    }

    /// <param name="markSeen">Follows either button, for a scene that has a picture.</param>
    public void Init(Replay replay, bool hasBadge, Action<string> openPicture, Action markSeen)
    {
        var hasPicture = !string.IsNullOrEmpty(replay.GalleryId);
        (title.Text, title.Color) = (replay.Title, replay.IsUnlocked ? null : Colors.MutedInk);
        lockDescription.ShowText(replay.LockReason ?? "");
        Ground = replay.IsUnlocked ? Shapes.Card : Shapes.SandCard;
        (galleryButton.Active, dialogueButton.Active, lockButton.Active) = (replay.IsUnlocked && hasPicture, replay.IsUnlocked, !replay.IsUnlocked);
        galleryButton.SetBadgeState(hasBadge);
        galleryButton.SetOnClickAction(() => Play(() => openPicture(replay.GalleryId!)));
        dialogueButton.SetOnClickAction(() => Play(() => gallery.ShowDialogue(replay.DialogueIds)));
        lockButton.SetOnClickAction(() => ui.Refuse(lockDescription.Text));

        void Play(Action play)
        {
            play();
            if (!hasPicture) return;
            markSeen();
            galleryButton.SetBadgeState(false);
        }
    }
}
