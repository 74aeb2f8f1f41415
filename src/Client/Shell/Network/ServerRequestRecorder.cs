namespace Velmorin.Client.Shell;

/// <summary>Writes requests into a file, one a line, for measuring and replaying the client's traffic. Call it where they are wanted.</summary>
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
