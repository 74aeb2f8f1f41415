namespace Velmorin.Client.Ui;

partial class ConfirmWindow
{
    readonly Label title = new(Texts.WindowTitle);
    readonly Label message = new(Texts.DialogText);
    readonly UIButton cancelButton = Buttons.Quiet();
    readonly UIButton confirmButton = Buttons.Main();

    protected override Node Layout() => new Dialog(heading: title, width: 720)
    {
        message,
        new ButtonRow { cancelButton, confirmButton },
    };
}
