namespace Velmorin.Client.Ui;

partial class InfoWindow
{
    readonly Label info = new(Texts.DialogText);
    readonly UIButton supportButton = Buttons.Second("#label_support");
    readonly UIButton okButton = Buttons.Main("#info_window_ok_button").AnswersEnter();

    protected override Node Layout() => new Dialog("#info_window_title", width: 760)
    {
        info,
        new ButtonRow { supportButton, okButton },
    };
}
