namespace Velmorin.Client.Ui;

partial class TwoButtonsWindow
{
    readonly Label title = new(Texts.WindowTitle);
    readonly Label description = new(Texts.DialogText);
    readonly UIButton leftCancelButton = Buttons.Quiet();
    readonly UIButton rightConfirmButton = Buttons.Main().AnswersEnter();
    readonly Label keyboardEnter = new(Texts.Small);

    protected override Node Layout() => new Dialog(heading: title, width: 820)
    {
        description,
        new ButtonRow { leftCancelButton, rightConfirmButton },
        new Row(10) { new KeyCap("Enter"), keyboardEnter }.Centered(),
    };
}
