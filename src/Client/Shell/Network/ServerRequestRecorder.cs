namespace Velmorin.Client.Shell;

/// <summary>For developers who measure or replay the client's traffic: writes requests into a file, one a line. Call it where they are wanted; the game itself doesn't.</summary>
public sealed class ServerRequestRecorder(Device device, TimeProvider time)
{
    sealed record RequestRecord(string ts, string url, string method, string json);

    readonly Lock appending = new();

    public string GetFilePath() => Path.Combine(device.DataFolder, "server_requests.jsonl");

    public void Record(string serverUrl, string json, string method)
    {
        try
        {
            var now = time.GetUtcNow().ToString("O", CultureInfo.InvariantCulture);
            var line = RulesJson.Write(new RequestRecord(now, serverUrl, method, LoggedJson.WithoutSecrets(json)));
            lock (appending) File.AppendAllText(GetFilePath(), line + "\n");
        }
        catch (Exception error)
        {
            LogUtil.LogWarning(this, $"Request record failed: {error}");
        }
    }
}
