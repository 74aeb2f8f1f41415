using Microsoft.Extensions.Logging;

namespace Velmorin.Client.Start;

/// <summary>
/// Ends a game that can't go on; its OK starts it over. It is no window of the manager: it lies over everything, and is there
/// before any service is.
/// </summary>
public sealed partial class NetworkErrorWindow : Node, IErrorOverlay, INetworkErrorWindow
{
    /// <param name="AdditionalOkButtonAction">Runs after the reload was asked for.</param>
    public sealed record ShowData(string Text, bool ShowSupport, bool IsErrorLogType, Action? AdditionalOkButtonAction = null);

    readonly LocalizationInBuild builtIn;
    readonly PlayerPrefsWrapper prefs;
    readonly IGameReload reload;

    public NetworkErrorWindow(LocalizationInBuild builtIn, PlayerPrefsWrapper prefs, ISupport support, IGameReload reload)
    {
        (this.builtIn, this.prefs, this.reload) = (builtIn, prefs, reload);
        (Name, Active, TakesPointer) = (nameof(NetworkErrorWindow), false, true);
        this.Fill();
        supportButton.SetOnClickAction(support.OpenSupportRequest);
    }

    public bool IsShownAndActive => ActiveInTree;

    /// <summary>What it says; empty before it is shown.</summary>
    public string Text => info.Text;

    public event Action? Shown;

    public void ShowNetworkError() => Show("#network_error");

    public void Show(string textKey, bool showSupport = true, bool isErrorLogType = true, string details = "")
    {
        var text = builtIn.HasKey(textKey) ? builtIn.GetTranslation(textKey) : Game.Translate(textKey);
        Show(new ShowData(details.Length > 0 ? text + "\n" + details : text, showSupport, isErrorLogType));
    }

    public void Show(ShowData data)
    {
        if (IsDestroyed) return;
        info.Text = data.Text;
        redeemId.Text = "ID:" + LocalServerInfoStorage.TryGetPlayerRedeem(prefs);
        supportButton.InitCenteredText(builtIn.GetTranslation("#loading_screen_support_button"));
        (supportButton.Active, okButton.Active, sign.Address) = (data.ShowSupport, true, "wifi-slash-bold");
        okButton.SetOnClickAction(() =>
        {
            reload.ReloadGame();
            data.AdditionalOkButtonAction?.Invoke();
        });
        MoveToFront();
        if (!Active) Appear();
        LogUtil.Log(this, "[NetworkErrorWindow] has been shown", data.IsErrorLogType ? LogLevel.Error : LogLevel.Warning);
        Shown?.Invoke();
    }

    /// <summary>For what passes by itself: the game waits below, and goes on.</summary>
    public void ShowUntil(Task over, string text)
    {
        if (IsDestroyed || Active) return;
        (info.Text, redeemId.Text) = (text, "");
        (supportButton.Active, okButton.Active, sign.Address) = (false, false, "pause-fill");
        MoveToFront();
        Appear();
        Life.Start(async () =>
        {
            await over;
            // Meanwhile the game may have ended for another reason.
            if (!okButton.Active) Active = false;
        });
    }

    /// <summary>Once, however often the same thing fails.</summary>
    public void AddLine(string text)
    {
        if (!info.Text.Contains(text)) info.Text += "\n" + text;
    }

    /// <summary>The keys are its own, whatever a tutorial has blocked; nothing behind it hears them.</summary>
    protected override void OnEnabled()
    {
        var input = Game.Input;
        (input.TextTarget, input.KeyTaker) = (null, OnKey);
        WhileActive.OnEnd(() => input.KeyTaker = null);
    }

    /// <summary>Not while it fades in: that press was meant for something else.</summary>
    void OnKey(Key key)
    {
        if (key == Key.Enter && Alpha >= 1 && okButton.Active && Game.Input.KeyIsFor(okButton)) okButton.Click();
    }

    void Appear()
    {
        (storm.Address, Alpha, Active) = ("chapter-5-storm", 0, true);
        this.Play(this.FadeTo(1, Motion.Change.Seconds, Motion.Change.Ease).Unscaled());
        Life.Start(new SfxPlayer(this, "ui_error").Play);
    }
}
