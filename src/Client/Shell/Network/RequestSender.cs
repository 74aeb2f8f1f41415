using System.Text;
using Microsoft.Extensions.Logging;

namespace Velmorin.Client.Shell;

/// <summary>JSON to the game server and back, with further attempts against the backup server. A failure is a result, never an error.</summary>
public sealed class RequestSender(IHttp http, Game game, Device device)
{
    public enum MethodType { GET, POST, PUT, DELETE }

    public const int RetryCount = 5;
    public const float RetryDelaySeconds = 2;

    public static readonly TimeSpan AttemptTime = TimeSpan.FromSeconds(30);

    const string ContentType = "Content-Type", Json = "application/json";

    /// <summary>The last one that any reply carried.</summary>
    public string? SessionToken { get; private set; }

    /// <param name="backupServerUrl">The same address on another server, for every second attempt.</param>
    public async Task<RequestResult<T>> SendRequestToServer<T>(string serverUrl, string serverName, string userId, CancellationToken token,
        object? requestData, MethodType methodType = MethodType.POST, string? backupServerUrl = null, params (string, string)[] moreHeaders)
    {
        var lastErrorText = "";
        try
        {
            var json = methodType == MethodType.GET || requestData is null ? null : RulesJson.Write(requestData);
            HttpReply reply;
            var attempt = 0;
            do
            {
                var address = attempt++ % 2 == 1 && !string.IsNullOrEmpty(backupServerUrl) ? backupServerUrl : serverUrl;
                reply = await http.Send(Call(address, json), token);
                token.ThrowIfCancellationRequested();
                if (reply.Headers.GetValueOrDefault(ServerHeaders.SessionToken) is { Length: > 0 } session) SessionToken = session;
                if (reply.IsSuccess) return Read<T>(reply);

                lastErrorText = reply.Body.Length == 0 ? reply.Error : reply.Error + "\n" + reply.Text;
                Log(LogLevel.Warning, $"[SendRequestToServer] attempt {attempt}/{RetryCount} url [{address}] network error: {lastErrorText}\n" +
                    $"<color=#ff0000>JSON:</color> {json}");
                if (!CanRetry(reply)) break;
                await game.Frame.Delay(RetryDelaySeconds, token);
            }
            while (attempt < RetryCount);

            Log(LogLevel.Error, $"[SendRequestToServer-{ClassifyFailure(reply.Status, reply.Error, lastErrorText)}] " +
                $"error [{methodType} {serverUrl}]: {reply.Error}\nResponse:\"[{reply.Text}]\"");
        }
        catch (Exception error)
        {
            // A window that closes takes its request back: nothing is wrong then.
            Log(token.IsCancellationRequested ? LogLevel.Information : LogLevel.Error, $"url [{serverUrl}] error: {error}");
        }
        return new(false, default, lastErrorText);

        HttpCall Call(string address, string? json)
        {
            List<(string, string)> headers = json is null ? [] : [(ContentType, Json)];
            headers.AddRange((ServerHeaders.UserId, userId), (ServerHeaders.ServerName, serverName), (ServerHeaders.Version, device.Version));
            if (SessionToken is not null) headers.Add((ServerHeaders.SessionToken, SessionToken));
            headers.AddRange(moreHeaders);
            return new(methodType.ToString(), address) { Headers = headers, Body = json is null ? null : Encoding.UTF8.GetBytes(json), TimeLimit = AttemptTime };
        }
    }

    /// <summary>One attempt, which says nothing of the player.</summary>
    public async Task<RequestResult<T>> Post<T>(string url, string postData, string contentType = Json, params (string, string)[] headers)
    {
        try
        {
            var reply = await http.Send(new HttpCall("POST", url) { Headers = [(ContentType, contentType), .. headers], Body = Encoding.UTF8.GetBytes(postData) });
            if (reply.IsSuccess) return Read<T>(reply);
            Log(LogLevel.Error, "RequestSender.Post | Error: " + reply.Error);
        }
        catch (Exception error)
        {
            LogUtil.LogError(this, error);
        }
        return new(false, default);
    }

    public static bool CanRetry(HttpReply reply) => reply.Status is not (400 or 404 or 500) && !reply.Text.Contains(ServerErrors.InconsistentData);

    public static string ClassifyFailure(long responseCode, string? requestError, string? exceptionMessage)
    {
        if (Says("SSL") || Says("certificate")) return "SSL";
        if (Says("timeout") || Says("timed out")) return "Timeout";
        return responseCode switch
        {
            >= 500 => "HTTP5xx",
            >= 400 => "HTTP4xx",
            0 => "Connection",
            _ => "Network",
        };

        bool Says(string words) => $"{requestError} {exceptionMessage}".Contains(words, StringComparison.OrdinalIgnoreCase);
    }

    static RequestResult<T> Read<T>(HttpReply reply) => new(true, reply.Body.Length == 0 ? default : RulesJson.Read<T>(reply.Text),
        ClockLead: TimeSpan.FromSeconds(uint.TryParse(reply.Headers.GetValueOrDefault(ServerHeaders.ClockLead), CultureInfo.InvariantCulture, out var lead) ? lead : 0));

    static void Log(LogLevel level, string line) => LogUtil.LogLine(level, LoggedJson.WithoutSecrets(line));
}
