namespace Velmorin.Client.Features;

public sealed class ProfileChangePortraitWindowElement : UIButton
{
    public const float FaceSize = 168;

    readonly ChosenRing ring = new(FaceSize / 2, 10);
    readonly Avatar face = new(FaceSize);
    readonly Shape shade = new(new ShapeStyle(Form.Pill, Colors.LockedShade.WithAlpha(185)));
    readonly TickDisc tick = new(56);
    readonly LockDisc lockMark = new(56);

    public ProfileChangePortraitWindowElement()
    {
        PressedScale = 0.94f;
        Add(ring, face, shade.Fill(5), tick.AtBottomRight(-4, -4), lockMark.AtBottomRight(-4, -4));
    }

    public void Init(PlayerProfileImageData image, bool isChosen, Action onClick)
    {
        face.Address = image.IconName;
        ring.Active = tick.Active = isChosen;
        shade.Active = lockMark.Active = !image.IsAvailable;
        SetOnClickAction(onClick);
    }

    public void PopTick() => tick.Pop(1.3f);
}
