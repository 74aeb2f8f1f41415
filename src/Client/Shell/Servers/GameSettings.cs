namespace Velmorin.Client.Shell;

/// <summary>The addresses of the region that the client talks to. They outlive reloads.</summary>
public sealed class GameSettings
{
    public string ServerUrl { get; private set; } = "";

    public string ServerBackupUrl { get; private set; } = "";

    /// <summary>Null until the health check has ended.</summary>
    public ServersHealthPrefsData? ServersPriority { get; set; }

    public void SetServerUrl(string serverUrl, string serverBackupUrl) => (ServerUrl, ServerBackupUrl) = (serverUrl, serverBackupUrl);
}
