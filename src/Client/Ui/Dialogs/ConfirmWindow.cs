namespace Velmorin.Client.Ui;

/// <summary>A question whose answer the caller waits for. Closing the window answers no.</summary>
public sealed partial class ConfirmWindow : UIWindowBase<ConfirmWindow.ShowData>
{
    /// <param name="Answer">Made by the caller, who then awaits it.</param>
    /// <param name="Title">Without one the window has no title line.</param>
    public sealed record ShowData(string Message, Signal<bool> Answer, string? Title = null, string? ConfirmButtonText = null, string? CancelButtonText = null)
        : IShows<ConfirmWindow>
    {
        /// <summary>Only the first answer counts.</summary>
        public void SetResult(bool confirmed) => Answer.Set(confirmed);

        public void WasNotShown() => SetResult(false);
    }

    ShowData? question;

    protected override void OnCreated()
    {
        confirmButton.SetOnClickAction(OnConfirm);
        cancelButton.SetOnClickAction(OnCancel);
    }

    /// <summary>A question that takes another one's place answers that with no.</summary>
    protected override void PrepareForShow()
    {
        var replaced = question;
        question = Data;
        if (replaced != question) replaced?.SetResult(false);
    }

    protected override void OnShowStart()
    {
        title.Text = Data.Title ?? "";
        title.Active = title.Text.Length > 0;
        message.Text = Data.Message;
        confirmButton.InitCenteredText(string.IsNullOrEmpty(Data.ConfirmButtonText) ? "#yes" : Data.ConfirmButtonText);
        cancelButton.InitCenteredText(string.IsNullOrEmpty(Data.CancelButtonText) ? "#no" : Data.CancelButtonText);
    }

    /// <summary>A main screen may hide the question: whoever waits for the answer must not wait for ever.</summary>
    protected override void OnHide() => Data.SetResult(false);

    public void OnConfirm() => Answer(true);

    public void OnCancel() => Answer(false);

    /// <summary>The cross and the back key.</summary>
    public override void HideWindow() => Answer(false);

    void Answer(bool confirmed)
    {
        Data.SetResult(confirmed);
        base.HideWindow();
    }
}
