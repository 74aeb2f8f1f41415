namespace Velmorin.Client.Ui;

/// <summary>A message with an OK button. With an action of its own it closes only if that action closes it.</summary>
public sealed partial class InfoWindow(ISupport support) : UIWindowBase<InfoWindow.ShowData>
{
    public sealed record ShowData(string Text, Action? CustomOkButtonAction = null, bool ShowSupport = false) : IShows<InfoWindow>
    {
        public ShowData(string text, bool showSupport) : this(text, null, showSupport)
        {
        }

        /// <summary>The text says what something still waits for, and has the lock over it.</summary>
        public bool IsLocked { get; init; }
    }

    protected override void OnCreated()
    {
        supportButton.SetOnClickAction(OnSendMailClick);
        okButton.SetOnClickAction(HideWindow);
    }

    protected override void OnShowStart()
    {
        info.Text = Data.Text;
        (supportButton.Active, lockSign.Active) = (Data.ShowSupport, Data.IsLocked);
    }

    public void OnSendMailClick() => support.OpenSupportRequest();

    public override void HideWindow()
    {
        if (Data.CustomOkButtonAction is { } own) own();
        else base.HideWindow();
    }
}
