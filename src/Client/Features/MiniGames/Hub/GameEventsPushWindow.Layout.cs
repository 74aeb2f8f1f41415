/*
 * Builds the announcement as a dialog with a clipped picture behind its contents. The picture is
 * put into the finished dialog's panel by index, as it belongs to the panel and not to the column
 * of contents.
 */
namespace Velmorin.Client.Features;

partial class GameEventsPushWindow
{
    readonly Backdrop bg = new(blur: 5, wash: Colors.Wash(0.3f));
    readonly Picture icon = new Picture().Sized(128, 128);
    readonly Label title1 = new Label(Texts.Hero(104)).Shrinking();
    readonly Label title2 = new Label(Texts.Title(48, Colors.Cream).InMiddle().OverPicture()).Shrinking();
    readonly Label description = new(Texts.DialogText with { Align = TextAlign.Left });
    readonly UIButton enterButton = Buttons.Main("#event_1button_enter_button", ButtonSize.Wide).AnswersEnter();

    protected override Node Layout()
    {
        // The backdrop keeps 1280 by 720 although the dialog is 1100 wide; the outer node cuts off
        // the rest.
        var picture = new Node { new Node { bg }.Sized(1280, 720) }.Fill(8).Floating().Clipped(30);
        var dialog = new Dialog(width: 1100, height: 720)
        {
            new Column(10) { title1, title2 }.Spreading(Spread.Center).Growing(),
            new Row(34) { icon, description.Growing() }.Padded(30).On(Shapes.Card),
            enterButton.Centered(),
        };
        // Over the paper, below the cross.
        picture.SetParent(dialog.Panel, 1);
        return dialog;
    }
}
