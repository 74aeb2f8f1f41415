namespace Velmorin.Client.Shell;

/// <summary>Tells the analytics host how far a new player gets: the steps of the first start, and those of the tutorials.</summary>
public sealed class ClickHouseAnalyticsClient(RequestSender sender, PlayerPrefsWrapper prefs, StoredIdentity identity, ClientSettings settings,
    Device device, Game game)
{
    public const string LastKeyPrefsKey = "LastKeyPrefsKey";

    /// <summary>The step that an earlier run reported last.</summary>
    int? lastSendKey;

    public void SendTutorialEventManually(FunnelsNumEnum step) => SendTutorialEventManually(new TutorialRequestDTO(
        identity.LoginId.ToString(), identity.UserIdOrEmpty, sessionId: "", serverName: "", "tutorial_funnel", ApplicationUtils.PlatformName,
        device.Version, step.ToString("D"), tutorialId: step.ToString(), description: step.ToString(), properties: ""));

    /// <summary>Steps of the start are told once on a device, those of the tutorials each time.</summary>
    public void SendTutorialEventManually(TutorialRequestDTO step)
    {
        var number = int.Parse(step.funnelNum, CultureInfo.InvariantCulture);
        if (number <= (int)FunnelsNumEnum.LoadingFinished)
        {
            lastSendKey ??= prefs.GetInt(LastKeyPrefsKey);
            if (number <= lastSendKey) return;
            prefs.SetInt(LastKeyPrefsKey, number);
        }
        game.Root.Life.Start(token =>
            sender.SendRequestToServer<object>(settings.AnalyticsHost + ServerPaths.TutorialAnalytics, step.serverName, step.loginId, token, step));
    }
}
