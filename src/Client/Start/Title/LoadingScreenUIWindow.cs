using Velmorin.PortalSdk.Auth;
using Velmorin.PortalSdk.Net;

namespace Velmorin.Client.Start;

/// <summary>The title: where the player picks a server, may sign in, and sets sail.</summary>
public sealed partial class LoadingScreenUIWindow(SoundManager sound, LocalServerInfoStorage servers, QuilloraBootstrap portal, StoredIdentity identity,
    ISupport support, LocalizationInBuild builtIn, PlayerPrefsWrapper prefs, Device device) : UIWindowBase<LoadingScreenUIWindow.ShowData>
{
    public sealed record ShowData(Action? OnStartedLoadProfile) : IShows<LoadingScreenUIWindow>;

    const float Muted = 0.01f;

    public LoadingGameBar Bar => loadingGameBar;

    protected override void OnCreated()
    {
        soundButton.SetOnClickAction(MuteAll);
        languageButton.SetOnClickAction(() => Windows.Show<ChangeLanguageWindow>());
        supportButton.SetOnClickAction(support.OpenSupportRequest);
        changeServerButton.SetOnClickAction(ShowChangeServerWindow);
        startGameButton.SetOnClickAction(StartGameButtonPressed);
        emailLoginGameButton.SetOnClickAction(EmailLoginGameButtonPressed);
        languageButton.Active = startGameButton.Active = changeServerButton.Active = emailLoginGameButton.Active = false;
    }

    protected override void PrepareForShow()
    {
        ShowSoundState();
        Showing.Start(PlayVideo);
        Showing.Start(PlaySea);
    }

    protected override void OnFocus() => Showing.Start(ShowServer);

    protected override void OnHide() => video.Release();

    /// <summary>There is nothing behind it to go back to.</summary>
    public override void OnClosePress()
    {
    }

    public void ShowButtons()
    {
        loadingGameBar.SetLoadingContainerState(false);
        languageButton.Active = startGameButton.Active = changeServerButton.Active = true;
        emailLoginGameButton.Active = portal.OffersEmailLogin;
        if (servers.GetSelectedServerName().Length == 0) Life.Start(ShowChangeServerWindow);
    }

    void StartGameButtonPressed()
    {
        if (servers.GetSelectedServerName().Length == 0)
        {
            Life.Start(ShowChangeServerWindow);
            return;
        }
        changeServerButton.Active = startGameButton.Active = emailLoginGameButton.Active = false;
        loadingGameBar.SetLoadingContainerState(true);
        Life.Start(() => sound.PlaySFXByName("ship_sail"));
        Data.OnStartedLoadProfile?.Invoke();
    }

    /// <summary>Only until the player sets sail. An account that came in the middle of the game would pay, and another one would play.</summary>
    async Task EmailLoginGameButtonPressed()
    {
        var untilSailing = emailLoginGameButton.WhileActive;
        try
        {
            var isGuest = portal.GuestId.Length > 0 && !portal.Sdk.IsKnownFullAccount;
            TakeSession(await (isGuest ? portal.Sdk.LinkGuestAsync(identity.LoginId.ToString(), untilSailing) : portal.Sdk.LoginOpenIdAsync(untilSailing)));
        }
        catch (Exception error) when (!untilSailing.IsOver)
        {
            LogUtil.LogError(this, error);
            if (error is UserDismissedException) untilSailing.Start(async token => TakeSession(await portal.Sdk.AwaitLoginPageAsync(token)));
        }
        catch (OperationCanceledException)
        {
            // The page may still be finished, but the game has begun without it.
        }
    }

    void TakeSession(AuthSession? session)
    {
        portal.AccessToken = session?.accessToken ?? throw new InvalidOperationException("The portal's page was not opened.");
        portal.HasBeenLoginViaEmail = portal.Sdk.IsEmailLogin;
        emailLoginGameButton.Active = false;
    }

    Task ShowChangeServerWindow() => Windows.Show<ChangeServerWindow>();

    async Task ShowServer()
    {
        // One of "my servers" may lie in a region that nobody has asked yet.
        if (!servers.AllServersList.ContainsKey(servers.GetSelectedRegionName()))
        {
            ShowServerLine(EServerAvailabilityState.Loaded);
            await servers.RequestServersListFromServer(servers.GetSelectedRegionName());
        }
        ShowServerLine(ServerNameView.StateOf(servers.GetSelectedServerName(), servers.AllServersList.GetValueOrDefault(servers.GetSelectedRegionName(), [])));
    }

    void ShowServerLine(EServerAvailabilityState state) => serverNameView.Init(servers.GetSelectedServerName(), state, servers.GetSelectedRegionName());

    void MuteAll()
    {
        sound.MuteOrUnmuteAll();
        ShowSoundState();
    }

    void ShowSoundState() => soundButton.Find<Picture>()!.Address =
        sound.GetSFXVolume01() <= Muted && sound.GetMusicVolume01() <= Muted ? "speaker-slash-fill" : "speaker-high-fill";

    /// <summary>The still picture stays until the film runs.</summary>
    async Task PlayVideo(CancellationToken token)
    {
        video.Alpha = 0;
        await Game.Frame.Next(3, token);
        if (!await video.Load("v_loading_screen", token)) return;
        video.Target.Loop = true;
        await video.Play();
        video.Alpha = 1;
    }

    async Task PlaySea(CancellationToken token)
    {
        var showing = Showing;
        showing.OnEnd((await sound.PlayLoopedSFX("ambience_sea", volume: 0.5f, token: token)).Stop);
    }
}
