namespace Velmorin.Client.Ui;

/// <summary>A question with two answers, of which the right one may have a price. It checks and spends nothing itself.</summary>
public sealed partial class TwoButtonsWindow(IPlayerResources resources) : UIWindowBase<TwoButtonsWindow.ShowData>
{
    public const string ConfirmInputAction = "UI/Confirm";

    /// <param name="DescriptionLocKey">A key or a ready text.</param>
    public sealed record ShowData(
        string TitleLocKey,
        string DescriptionLocKey,
        string LeftCancelButtonTextLocKey,
        string RightConfirmButtonTextLocKey,
        Action? LeftCancelButtonAction = null,
        Action? RightConfirmButtonAction = null,
        string? RightButtonResourceId = null,
        ulong RightButtonResourcePrice = 0) : IShows<TwoButtonsWindow>
    {
        /// <summary>For a left answer that costs or destroys something: the back key leaves without any answer.</summary>
        public bool BackKeyOnlyCloses { get; init; }
    }

    Action? leftCancelButtonAction;
    Action? rightConfirmButtonAction;

    protected override void OnCreated()
    {
        leftCancelButton.SetOnClickAction(() => Answer(leftCancelButtonAction));
        rightConfirmButton.SetOnClickAction(OnConfirmPress);
    }

    protected override void PrepareForShow()
    {
        (leftCancelButtonAction, rightConfirmButtonAction) = (Data.LeftCancelButtonAction, Data.RightConfirmButtonAction);
        var confirm = Localization.GetTranslation(Data.RightConfirmButtonTextLocKey);
        title.Text = Localization.GetTranslation(Data.TitleLocKey);
        description.Text = Localization.HasKey(Data.DescriptionLocKey) ? Localization.GetTranslation(Data.DescriptionLocKey) : Data.DescriptionLocKey;
        leftCancelButton.InitCenteredText(Localization.GetTranslation(Data.LeftCancelButtonTextLocKey));
        keyboardEnter.Text = confirm;
        if (string.IsNullOrEmpty(Data.RightButtonResourceId)) rightConfirmButton.InitCenteredText(confirm);
        else rightConfirmButton.InitWithPrice(resources.Count(Data.RightButtonResourceId), Data.RightButtonResourcePrice, resources.Icon(Data.RightButtonResourceId), confirm);
    }

    public void OnConfirmPress() => Answer(rightConfirmButtonAction);

    public override void OnClosePress() => Answer(Data.BackKeyOnlyCloses ? null : leftCancelButtonAction);

    void Answer(Action? action)
    {
        var question = Data;
        ForgetActions();
        action?.Invoke();
        // The action may have asked the next question in this window.
        if (ReferenceEquals(question, Data)) HideWindow();
    }

    public override void HideWindow()
    {
        ForgetActions();
        base.HideWindow();
    }

    /// <summary>The keys still work while the window fades: nothing may be paid twice, or after closing.</summary>
    void ForgetActions() => (leftCancelButtonAction, rightConfirmButtonAction) = (null, null);
}
