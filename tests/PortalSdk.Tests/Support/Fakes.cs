using System.Text.RegularExpressions;
using Microsoft.Extensions.Logging;
using Microsoft.Extensions.Logging.Abstractions;
using Velmorin.PortalSdk.Browser;
using Velmorin.PortalSdk.Net;
using Velmorin.PortalSdk.Platform;

namespace Velmorin.PortalSdk.Tests.Support;

sealed class MemoryStore : IKeyValueStore
{
    public Dictionary<string, object> Values { get; } = [];

    public string? GetString(string key) => Values.GetValueOrDefault(key) as string;
    public void SetString(string key, string value) => Values[key] = value;
    public int? GetInt(string key) => Values.GetValueOrDefault(key) as int?;
    public void SetInt(string key, int value) => Values[key] = value;
    public void DeleteKey(string key) => Values.Remove(key);
}

sealed class LogLines : ILogger
{
    public List<string> Lines { get; } = [];

    public IDisposable? BeginScope<TState>(TState state) where TState : notnull => null;
    public bool IsEnabled(LogLevel level) => true;

    public void Log<TState>(
        LogLevel level, EventId id, TState state, Exception? error, Func<TState, Exception?, string> format) =>
        Lines.Add($"{level}: {format(state, error)}");
}

/// <summary>A portal that answers each call as the test wants. The calls are named by the end of their path.</summary>
sealed class ScriptedHttp : IPortalHttp
{
    readonly Dictionary<string, Queue<PortalAnswer>> answers = [];

    public List<PortalRequest> Requests { get; } = [];

    /// <summary>From now on these answers are given, in their order; the last one stays.</summary>
    public ScriptedHttp On(string call, params (int Status, string Json)[] script)
    {
        answers[call] = new(script.Select(answer => new PortalAnswer(
            answer.Status, answer.Json, answer.Status == 200 ? null : "refused")));
        return this;
    }

    public ScriptedHttp On(string call, int status, string json = "{}") => On(call, (status, json));

    public int Count(string call) => Requests.Count(r => NameOf(r) == call);

    public async Task<PortalAnswer> SendWebRequestAsTask(PortalRequest request, CancellationToken ct)
    {
        Requests.Add(request);
        await Task.Yield();
        var queue = answers[NameOf(request)];
        return queue.Count > 1 ? queue.Dequeue() : queue.Peek();
    }

    static string NameOf(PortalRequest request) => new Uri(request.Url).AbsolutePath.Split('/')[^1];
}

/// <summary>Remembers what would have been opened.</summary>
sealed class ClosedBrowser : UrlOpener
{
    public List<Uri> Opened { get; } = [];

    protected override void OpenPage(Uri address) => Opened.Add(address);
}

/// <summary>A player without a browser: fills in the form of the page, sends it and follows it back to the game.</summary>
sealed partial class PageVisitor : UrlOpener
{
    readonly HttpClient client = new(new SocketsHttpHandler { UseProxy = false });

    /// <summary>What the player enters or presses, by the names of the form's fields.</summary>
    public (string Field, string Value) Entry { get; set; }

    /// <summary>The page on which the last visit ended.</summary>
    public Task<string> Visit { get; private set; } = Task.FromResult("");

    protected override void OpenPage(Uri address) => Visit = Task.Run(async () =>
    {
        using var way = await client.GetAsync(address);
        var page = await way.Content.ReadAsStringAsync();
        Assert.Contains(FieldName().Matches(page), field => field.Groups[1].Value == Entry.Field);
        using var form = new FormUrlEncodedContent([new(Entry.Field, Entry.Value)]);
        using var end = await client.PostAsync(way.RequestMessage!.RequestUri, form);
        return await end.Content.ReadAsStringAsync();
    });

    [GeneratedRegex("name=\"([a-z]+)\"")]
    private static partial Regex FieldName();
}

/// <summary>A hosting page of a web build.</summary>
sealed class HostingPage(Func<string, string> answer) : WebGlPopupHandler(NullLogger.Instance)
{
    public bool Closed { get; private set; }
    public override bool IsSupported => true;

    public override async Task<string> OpenAndWaitMessageAsync(string url, string windowName, CancellationToken ct)
    {
        await Task.Yield();
        return answer(url);
    }

    public override async Task<string> SendPostMessageAndWaitMessageAsync(string codeChallenge, CancellationToken ct)
    {
        await Task.Yield();
        return answer(codeChallenge);
    }

    public override void Close() => Closed = true;
}
