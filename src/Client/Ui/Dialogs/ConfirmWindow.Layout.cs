using Velmorin.Client.Ui.Controls;
using Velmorin.Client.Ui.Theme;
using Velmorin.Client.Ui.Windows;
using Velmorin.Engine.Scene;

namespace Velmorin.Client.Ui.Dialogs;

partial class ConfirmWindow
{
    readonly Label message = new(Texts.DialogText);
    readonly UIButton cancelButton = Buttons.Quiet();
    readonly UIButton confirmButton = Buttons.Main();
    [Unnamed] readonly Dialog dialog = new("", width: 720);

    protected override Node Layout()
    {
        dialog.Add(message);
        dialog.Add(new ButtonRow { cancelButton, confirmButton });
        return dialog;
    }
}
