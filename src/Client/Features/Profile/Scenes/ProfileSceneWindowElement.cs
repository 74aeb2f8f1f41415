/*
 * A button that serves as the card of one scene pose, with a preview picture, a name and a lock.
 * The constructor builds the layers once, and Init can then fill the same card with another pose.
 */
namespace Velmorin.Client.Features;

public sealed class ProfileSceneWindowElement : UIButton
{
    public const float CardWidth = 656, CardHeight = 440;

    /// <summary>
    /// 440 * 16 / 9 is about 782, wider than the card's 656, so the preview fills the height and
    /// its sides are clipped.
    /// </summary>
    const float Radius = 24, Frame = 6, PreviewWidth = CardHeight * 16 / 9;

    static readonly ShapeStyle card = new(Radius, Colors.White) { Edge = new(Colors.PanelEdge, 7), Shadow = new(Colors.Shade(0.25f), 12, 8) };
    static readonly ShapeStyle fade = new(Form.Rectangle, new Fill(Colors.Shade(0), Colors.Shade(0.92f)));

    readonly Picture preview = new() { DrawnWidth = PreviewWidth };
    readonly Shape shade = new(new(Form.Rectangle, Colors.LockedShade.WithAlpha(170)));
    readonly LockDisc lockMark = new();
    readonly Label label = new Label(Texts.Title(40, Colors.Cream).InMiddle()).Shrinking();

    public ProfileSceneWindowElement()
    {
        PressedScale = 0.97f;
        Add(new Shape(card).Fill());
        // The inner radius is 24 - 6 = 18, which keeps the picture's corners parallel to those of
        // the frame.
        Add(new Node { preview.AtCenter(0, 0, PreviewWidth, CardHeight), shade.Fill(), new Shape(fade).FillBottom(150) }.Fill(Frame).Clipped(Radius - Frame));
        Add(lockMark.AtCenter(0, 20), label.FillBottom(64, 20, margin: 24));
    }

    public void Init(InteractiveScenePoseEntry pose, bool isUnlocked, bool hasDot, Action onClick)
    {
        (preview.Address, label.Text) = (pose.PreviewSpriteAddress, $"#interactive_scene_{pose.SceneId}_{pose.PoseId}_name");
        shade.Active = lockMark.Active = !isUnlocked;
        SetBadgeState(hasDot);
        // Set for locked poses too; the caller's action decides what a press on them does.
        SetOnClickAction(onClick);
    }
}
