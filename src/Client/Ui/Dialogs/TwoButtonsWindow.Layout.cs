using Velmorin.Client.Ui.Controls;
using Velmorin.Client.Ui.Theme;
using Velmorin.Client.Ui.Windows;
using Velmorin.Engine.Scene;

namespace Velmorin.Client.Ui.Dialogs;

partial class TwoButtonsWindow
{
    readonly Label description = new(Texts.DialogText);
    readonly UIButton leftCancelButton = Buttons.Quiet();
    readonly UIButton rightConfirmButton = Buttons.Main();
    readonly Label keyboardEnter = new(Texts.Small);
    [Unnamed] readonly Dialog dialog = new("", width: 820);

    protected override Node Layout()
    {
        dialog.Add(description);
        dialog.Add(new ButtonRow { leftCancelButton, rightConfirmButton });
        dialog.Add(new Row(10) { new KeyCap("Enter"), keyboardEnter }.Centered());
        return dialog;
    }
}
