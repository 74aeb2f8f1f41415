namespace Velmorin.Client.Features;

/// <summary>The name that other players see. Only saving one closes the window.</summary>
public sealed class ChangeNameWindow(GameUi ui, LocalServerInfoStorage servers) : UIWindowBase
{
    readonly Label title = new(Texts.WindowTitle);
    readonly UITextField nameInput = new();
    readonly Label limitsText = new(Texts.Small.InMiddle());
    readonly UIButton saveButton = Buttons.Main("#label_save", ButtonSize.Normal with { MinWidth = 320 }).AnswersEnter();

    public override bool ListenCloseButtonAnyway => true;

    Constants Constants => ui.Player.Constants;

    bool LengthFits => nameInput.Input.Text.Length >= Constants.player_name_length_limit_min
        && ProfileCommandProcessor.NameIsValid(Constants, nameInput.Input.Text);

    /// <summary>The cross and the back key.</summary>
    public override void HideWindow() => ui.Inform(LengthFits ? Localization.GetTranslation("#change_name_window_press_save_button") : limitsText.Text);

    protected override Node Layout() => new Dialog(heading: title, width: 760, icon: "identification-card", gap: 14)
    {
        nameInput,
        limitsText,
        saveButton.Centered(),
    };

    protected override void OnCreated() => saveButton.SetOnClickAction(SaveNewName);

    protected override void PrepareForShow()
    {
        var name = ui.Player.Profile.Profile.PlayerName;
        title.Text = name.Length == 0 ? "#change_name_window_ask" : "#label_change_name";
        NicknameFilter.Prepare(nameInput.Input, ui.Player, name);
        limitsText.Text = NicknameFilter.LimitsText(ui);
    }

    protected override void OnFocus() => nameInput.Input.Focus();

    protected override void OnUnfocus() => nameInput.Input.Unfocus();

    void SaveNewName()
    {
        if (!LengthFits)
        {
            ui.Inform(limitsText.Text);
            return;
        }
        var name = nameInput.Input.Text.Trim();
        ui.Player.Execute(new ChangeNameProfileCommand { NewName = name });
        servers.ChangePlayerName(name);
        base.HideWindow();
    }
}
