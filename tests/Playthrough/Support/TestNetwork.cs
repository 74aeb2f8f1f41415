using System.Text;

namespace Velmorin.Playthrough;

/// <summary>The way to the server in a test: no socket and no thread. An answer comes after the call, but no time passes for it.</summary>
public sealed class TestNetwork(Func<Game> game, Func<GameServer> server) : IHttp
{
    /// <summary>A slow server: for so long frames go on before a request arrives. One that is given up meanwhile never does.</summary>
    public TimeSpan Delay { get; set; }

    /// <summary>Answers in the server's place, where it gives an answer.</summary>
    public Func<HttpCall, HttpReply?>? Intercept { get; set; }

    /// <summary>Every request so far.</summary>
    public List<HttpCall> Calls { get; } = [];

    /// <summary>The commands of each batch that was sent.</summary>
    public List<List<ExecuteCommandRequestDTO>> Batches =>
    [
        .. Calls.Where(call => call.Address.EndsWith("/" + ServerPaths.Command, StringComparison.Ordinal))
            .Select(call => RulesJson.Read<ExecuteCommandsRequestDTO>(Encoding.UTF8.GetString(call.Body!))!.Commands),
    ];

    internal int UnderWay { get; set; }

    public static HttpReply Reply(int status, string body = "") => new(status, Encoding.UTF8.GetBytes(body), status is 0 or >= 400 ? $"HTTP {status}" : "");

    /// <summary>Refuses all requests whose address holds this.</summary>
    public void Refuse(string path, int status = 400, string body = "") =>
        Intercept = call => call.Address.Contains(path, StringComparison.Ordinal) ? Reply(status, body) : null;

    public async Task<HttpReply> Send(HttpCall call, CancellationToken token = default)
    {
        Calls.Add(call);
        if (Delay > TimeSpan.Zero)
        {
            var isTooLate = call.TimeLimit <= Delay;
            await game().Frame.Delay((isTooLate ? call.TimeLimit!.Value : Delay).TotalSeconds, Clock.Real, token);
            if (isTooLate) return new HttpReply(0, [], "Request timeout");
        }
        UnderWay++;
        await Task.Yield();
        UnderWay--;
        token.ThrowIfCancellationRequested();
        using var http = new Http(server().CreateHandler());
        if (Intercept?.Invoke(call) is { } reply) return reply;
        var answer = http.Send(call with { TimeLimit = null }, token);
        return answer.IsCompleted ? await answer : throw new InvalidOperationException("The server waits for something. For a slow one, set Network.Delay.");
    }
}
