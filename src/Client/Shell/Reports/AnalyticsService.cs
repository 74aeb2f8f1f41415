namespace Velmorin.Client.Shell;

/// <summary>Of all events the client passes on the tutorials' steps alone. It never fails its caller.</summary>
public sealed class AnalyticsService(ClickHouseAnalyticsClient client, Device device) : NoAnalytics
{
    public override void SendTutorialEvent(string funnelNum, string loginId, string userId, string sessionId, string serverName, string eventName,
        string clientPlatformId, string buildVersion, string tutorialId, string description, string properties)
    {
        try
        {
            client.SendTutorialEventManually(new TutorialRequestDTO(
                loginId, userId, sessionId, serverName, eventName, clientPlatformId, device.Version, funnelNum, tutorialId, description, properties));
        }
        catch (Exception error)
        {
            LogUtil.LogError(this, error);
        }
    }

    /// <summary>Nothing is sent, so there is no outcome to tell.</summary>
    public override void SendOfferwallAsync(IReadOnlyDictionary<string, string> queryParams, Action<bool> onCompleted)
    {
    }
}
