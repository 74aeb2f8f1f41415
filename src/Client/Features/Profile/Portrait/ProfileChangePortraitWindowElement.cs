namespace Velmorin.Client.Features;

public sealed class ProfileChangePortraitWindowElement : UIButton
{
    public const float FaceSize = 168;

    readonly ChosenRing ring = new(FaceSize / 2, 10);
    readonly Avatar face = new(FaceSize);
    readonly Avatar greyFace = new(FaceSize, isGrey: true);
    readonly TickDisc tick = new(56);
    readonly LockDisc lockMark = new(56);

    public ProfileChangePortraitWindowElement()
    {
        PressedScale = 0.94f;
        Add(ring, face, greyFace, tick.AtBottomRight(-4, -4), lockMark.AtBottomRight(-4, -4));
    }

    public void Init(PlayerProfileImageData image, bool isChosen, Action onClick)
    {
        (face.Active, greyFace.Active) = (image.IsAvailable, !image.IsAvailable);
        (image.IsAvailable ? face : greyFace).Address = image.IconName;
        ring.Active = tick.Active = isChosen;
        lockMark.Active = !image.IsAvailable;
        SetOnClickAction(onClick);
    }

    public void PopTick() => tick.Pop(1.3f);
}
