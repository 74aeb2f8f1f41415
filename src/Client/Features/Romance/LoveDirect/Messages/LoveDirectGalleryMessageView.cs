/*
 * Shows a photo and, while it has to be paid for, lays a cover over it with a blurred copy, a lock
 * and the price. Init decides once whether the cover is needed, then waits frame by frame for
 * isUnlocked, which the click action sets from the answer of onClick. After that the cover is
 * destroyed and a white flash fades out over the photo.
 */
namespace Velmorin.Client.Features;

/// <summary>A photo in the chat: blurred, with its price, until it is unlocked. The whole photo is the button.</summary>
public sealed class LoveDirectGalleryMessageView(GameUi ui) : Column(0, Align.Start)
{
    const float PhotoWidth = 520, PhotoHeight = 390;
    const int BlurIterations = 5;

    readonly UIButton button = new() { Width = PhotoWidth, Height = PhotoHeight, PressedScale = 0.98f };
    readonly AlbumPhoto photo = new(PhotoWidth, PhotoHeight);
    readonly PaintedPicture blurredPhoto = new() { PreserveAspect = false };
    readonly Node locked = new();
    readonly UIButton resourcePrice = Buttons.Price("#label_open");
    readonly Shape flash = new(new(Form.Rectangle, Colors.White)) { Alpha = 0 };
    bool isUnlocked;

    protected override Node Layout()
    {
        // The price lies within the photo's own button, so it must let the pointer through for a
        // tap there to count as one on the photo.
        resourcePrice.BlocksPointer = false;
        locked.Add(new Shape(new(Form.Rectangle, Colors.Silent)).Fill(), blurredPhoto.Fill());
        locked.Add(new LockDisc().AtCenter(0, 56), resourcePrice.AtCenter(0, -72));
        photo.Add(locked.Fill(), flash.Fill());
        button.Add(photo);
        return new Column { button }.Padded(new(0, 16, 0, 6));
    }

    /// <summary>Ends when the photo is unlocked; a free one is so from the start.</summary>
    /// <param name="onClick">True when the photo is the player's.</param>
    public async Task Init(string? photoAddress, bool unlocked, bool instant, PriceConfig? price, Func<bool> onClick, CancellationToken token)
    {
        // Once true, the flag stays true: a later click that answers false can't lock the photo
        // again.
        button.SetOnClickAction(() => isUnlocked |= onClick());
        isUnlocked = unlocked || price is null;
        locked.Active = !isUnlocked;
        photo.Show(photoAddress);
        if (!instant)
        {
            photo.Appear(0);
            this.PlaySound("message_received");
        }
        if (isUnlocked || price is null) return;

        blurredPhoto.Show(photoAddress ?? "", original => Blur.Copy(original, BlurIterations));
        ShowPrice();
        // Tied to the life of the cover, so the price is no longer redrawn once the cover is
        // destroyed.
        ui.Player.OnChanged(locked.Life, ShowPrice);
        await Game.Frame.Until(() => isUnlocked, token);
        locked.Destroy();
        this.PlaySound("camera_shutter");
        flash.Alpha = 1;
        _ = this.Play(flash.FadeTo(0, Motion.CountUp.Seconds, Ease.OutQuad));

        void ShowPrice() => resourcePrice.ShowPrice(ui, price.ResourceType, price.Price);
    }
}
