namespace Velmorin.Client.Ui;

partial class InfoWindow
{
    readonly LockDisc lockSign = new(72);
    readonly Label info = new(Texts.DialogText);
    readonly UIButton supportButton = Buttons.Second("#label_support");
    readonly UIButton okButton = Buttons.Main("#info_window_ok_button").AnswersEnter();

    protected override Node Layout() => new Dialog("#info_window_title", width: 760)
    {
        lockSign.Centered(),
        info,
        new ButtonRow { supportButton, okButton },
    };
}
