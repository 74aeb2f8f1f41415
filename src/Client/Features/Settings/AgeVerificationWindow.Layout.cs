/*
 * Lays out the age question: a picture across the top, the text, two underlined links, and the
 * buttons to leave or enter. The labels start without words, which are set each time the window is
 * prepared for showing.
 */
namespace Velmorin.Client.Features;

partial class AgeVerificationWindow
{
    const float PictureWidth = 920, PictureHeight = 410;

    readonly Label text = new(Texts.DialogText);
    readonly Label privacyPolicyText = new(Texts.Strong(26, Colors.Teal));
    readonly Label termsText = new(Texts.Strong(26, Colors.Teal));
    readonly UIButton privacyPolicyButton = new() { PressedScale = 0.96f };
    readonly UIButton termsButton = new() { PressedScale = 0.96f };
    readonly UIButton leaveButton = Buttons.Quiet("#label_age_leave");
    readonly UIButton enterButton = Buttons.Main("#label_age_enter");

    /// <summary>
    /// The picture floats and takes no room of its own, so an empty node of 410 - 26 = 384 keeps
    /// the text below it. It is 920 square, and the clipping node shows a strip 410 high.
    /// </summary>
    protected override Node Layout() => new Dialog(width: 960, closes: false)
    {
        new Node { new Picture("card-lighthouse").AtCenter(0, -150, PictureWidth, PictureWidth) }.Clipped(22).AtTop(20, PictureWidth, PictureHeight).Floating(),
        new Node { Height = PictureHeight - 26 },
        text,
        new Row(24) { Link(privacyPolicyButton, privacyPolicyText), Link(termsButton, termsText) }.Centered(),
        new ButtonRow { leaveButton, enterButton },
    };

    static UIButton Link(UIButton button, Label words)
    {
        button.Add(new Column { words.Shrinking(), new Shape(new ShapeStyle(Form.Rectangle, Colors.Teal)) { Height = 2 } }.AtCenter());
        return button.Sized(420, 64);
    }
}
