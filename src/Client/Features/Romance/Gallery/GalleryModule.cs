namespace Velmorin.Client.Features;

/// <summary>Plays a picture of the album. Whether it is unlocked, and that it was seen, is the caller's business.</summary>
public sealed class GalleryModule(GameUi ui)
{
    public void OpenGallery(string galleryId)
    {
        if (!ui.Player.Table<GalleryDataProvider>().Gallery.TryGetValue(galleryId, out var item))
            LogUtil.LogError(this, $"Can't find gallery with id \"{galleryId}\"");
        else if (item.ContentType == GalleryContentType.dialogue)
            ShowDialogue(item.Content);
        else
            LogUtil.LogError(this, $"Gallery type \"{item.ContentType}\" not implemented!");
    }

    /// <summary>For a tap: a locked picture says why, an unknown one does nothing.</summary>
    public void OpenIfUnlocked(string galleryId)
    {
        if (!ui.Player.Table<GalleryDataProvider>().Gallery.TryGetValue(galleryId, out var item)) return;
        if (item.BinaryUnlock is null || ui.CheckUnlocked(item.BinaryUnlock)) OpenGallery(galleryId);
    }

    /// <param name="dialogueId">One, or several separated by commas.</param>
    public void ShowDialogue(string dialogueId) => ui.Go(new Doors.Dialogues(dialogueId));
}
