/*
 * Tests the request sender, the request recorder, the choice of servers and the crash report
 * filter without a network. The test class is itself the IHttp they are given: its Send notes each
 * call, waits some frames of the headless host and returns what the answer field makes of the
 * call. A test therefore sets answer or slowAddress first, then runs the code through the host,
 * and then reads calls, the log or the host's clock.
 */
using System.Text;
using Microsoft.Extensions.Logging.Abstractions;
using static Velmorin.Client.Shell.RequestSender;

namespace Velmorin.Client.Tests;

public sealed class NetworkTests : IHttp, IDisposable
{
    static readonly Device device = new("", "en", "1.1.0", "");

    readonly RecordingLog log = RecordingLog.Start();
    readonly HeadlessHost host = new();
    readonly List<HttpCall> calls = [];
    readonly PlayerPrefsWrapper prefs = new(new MemoryStore());
    readonly RequestSender sender;
    Func<HttpCall, HttpReply> answer = _ => Reply(200);
    /// <summary>
    /// While this is null no address matches it, and each call takes one frame.
    /// </summary>
    string? slowAddress;

    /// <summary>
    /// The sender needs this object as its IHttp, which a field initializer can't pass.
    /// </summary>
    public NetworkTests() => sender = new RequestSender(this, host.Game, device);

    public void Dispose()
    {
        // The host goes first, while the log still records.
        host.Dispose();
        log.Dispose();
    }

    async Task<HttpReply> IHttp.Send(HttpCall call, CancellationToken token)
    {
        // Noted before the wait and before answer runs, so a count of calls made inside answer
        // includes the current one.
        calls.Add(call);
        await host.Game.Frame.Next(call.Address == slowAddress ? 3 : 1, token);
        return answer(call);
    }

    /// <summary>
    /// "ababa" means five tries, in turns at the address and its fallback. 503, 401 and no
    /// connection are worth them; 500, 404, a bad certificate and inconsistent data end after one.
    /// </summary>
    [Theory]
    [InlineData(503, "", "ababa", "HTTP5xx")]
    [InlineData(401, "", "ababa", "HTTP4xx")]
    [InlineData(0, "", "ababa", "Connection")]
    [InlineData(500, "", "a", "HTTP5xx")]
    [InlineData(404, "", "a", "HTTP4xx")]
    [InlineData(400, "bad certificate", "a", "SSL")]
    [InlineData(409, "[InconsistentDataError]", "a", "HTTP4xx")]
    public void A_failed_request_is_tried_again_in_turns_unless_that_is_of_no_use(int status, string body, string addresses, string failure)
    {
        answer = _ => Reply(status, body);
        var result = Send<object>(null);

        Assert.Equal(addresses, string.Concat(calls.Select(call => call.Address)));
        // Five tries take ten whole seconds of game time with their pauses, a single one none; the
        // cast drops the fraction that the frames add.
        Assert.Equal(addresses.Length == 1 ? 0 : 10, (int)host.Game.Clocks.Game);
        Assert.False(result.isSuccess);
        Assert.EndsWith(body, result.LastErrorText);
        Assert.StartsWith($"[SendRequestToServer-{failure}] error [POST a]", Assert.Single(log.Errors));
    }

    /// <summary>
    /// An empty body and "null" both count as success without data, while a body that isn't JSON
    /// fails in spite of status 200.
    /// </summary>
    [Theory]
    [InlineData("", true, null)]
    [InlineData("null", true, null)]
    [InlineData("[\"x\"]", true, "x")]
    [InlineData("<html>", false, null)]
    public void An_answer_is_read(string body, bool isSuccess, string? first)
    {
        answer = _ => Reply(200, body);
        var result = Send<List<string>>(null);
        Assert.Equal((isSuccess, first), (result.isSuccess, result.data?[0]));
    }

    [Fact]
    public void The_session_comes_from_any_answer_and_a_get_has_no_body()
    {
        // The refused answer brings the token "one"; the empty token of the next one must not
        // replace it.
        foreach (var (status, token) in new[] { (400, "one"), (200, "") })
        {
            answer = _ => Reply(status) with { Headers = new Dictionary<string, string> { [ServerHeaders.SessionToken] = token } };
            Send<object>(new List<int>());
        }
        Send<object>(new List<int>(), MethodType.GET);

        Assert.Equal([("X-User-Id", "me"), ("X-Server-Name", "EUR-1"), ("X-Version", "1.1.0"), ("X-Session-Token", "one")], calls[^1].Headers);
        Assert.Null(calls[^1].Body);
    }

    [Fact]
    public void No_token_reaches_the_log_or_the_recording()
    {
        var batch = new ExecuteCommandsRequestDTO { Commands = [CommandTypes.Write(new LinkEmailProfileCommand { AccessToken = "s3cret" })] };
        // The secret travels both ways, in the command sent and in the refused answer, so both
        // could carry it into the log.
        answer = _ => Reply(400, """{"Profile":{"AccessToken":"s3cret"}}""");
        Send<object>(batch);
        var folder = Directory.CreateTempSubdirectory("requests");
        var recorder = new ServerRequestRecorder(device with { DataFolder = folder.FullName }, host.Time);
        recorder.Record("a", RulesJson.Write(batch, indented: true), "POST");
        recorder.Record("b", "", "GET");
        var lines = File.ReadAllLines(recorder.GetFilePath());
        // With the folder gone the third record can't be written: it must end in the log and not
        // throw.
        folder.Delete(recursive: true);
        recorder.Record("c", "", "GET");

        // The batch was passed in indented, over several lines, yet each request takes up one line
        // of the file.
        Assert.Equal(2, lines.Length);
        Assert.Matches("""^{"ts":"2026-06-01T12:00:00\.\d{7}\+00:00","url":"b","method":"GET","json":""}$""", lines[1]);
        Assert.DoesNotContain([.. lines, .. log.Lines], line => line.Contains("s3cret"));
        Assert.Contains("Request record failed", log.Lines[^1]);
    }

    /// <param name="lost">Of every eleven requests to each of the four addresses, how many get no answer; the first only asks for the version.</param>
    [Theory]
    [InlineData(new[] { 0, 0, 0, 0 }, "Europe /eu/api/ /eu2/api/, America /am/api/, Asia /as/api/", 1)]
    [InlineData(new[] { 3, 2, 0, 0 }, "Europe /eu2/api/ /eu/api/, America /am/api/, Asia /as/api/", 1)]
    [InlineData(new[] { 11, 11, 3, 0 }, "Asia /as/api/, Europe /eu/api/ /eu2/api/, America /am/api/", 1)]
    [InlineData(new[] { 5, 5, 5, 5 }, "Europe /eu/api/ /eu2/api/, America /am/api/, Asia /as/api/", 2)]
    [InlineData(new[] { 11, 11, 11, 11 }, "", 2)]
    public void The_first_server_to_answer_nine_of_ten_pings_leads_from_then_on(int[] lost, string order, int passes)
    {
        var addresses = ServerRegion.All.SelectMany(region => region.BasePaths).Select(path => path + ServerPaths.Ping).ToList();
        // The count less one is the number of this request from 0, and modulo 11 starts each round
        // anew. With 3 lost, the version request and two pings fail, which leaves 8 of 10, too
        // few; with 2 lost, 9 of 10 are left and the server passes.
        answer = call => Reply((calls.Count(other => other.Address == call.Address) - 1) % 11 < lost[addresses.IndexOf(call.Address)] ? 0 : 200);

        Assert.Equal(order, Measure());
        // Eleven requests make a pass. A second pass follows when no server reached nine in the
        // first.
        Assert.Equal(11 * passes, calls.Count(call => call.Address == addresses[0]));
        calls.Clear();
        Assert.Equal(order, Measure());
        // Measure makes a new checker each time, so only prefs can carry the order over. If
        // nothing answered, nothing was saved, and the servers are asked again.
        Assert.Equal(order.Length > 0, calls.Count == 0);
        // Pins the saved form down to the name of the backing field.
        Assert.Equal(order.Length > 0, prefs.GetString(ServersHealthChecker.PlayerPrefsKey).StartsWith("""{"Servers":[{"<ServerRegionName>k__BackingField":"""));

        string Measure() => string.Join(", ", host.Run(() => new ServersHealthChecker(this, prefs).InitializeServersPriority(ServerRegion.All))
            .Servers.Select(region => $"{region.ServerRegionName} {string.Join(' ', region.ServerUrls)}"));
    }

    [Theory]
    [InlineData("/near/", "/far/", "Slow")]
    [InlineData("https://near/", "https://far/", "Quick")]
    public void The_quicker_server_leads_unless_both_are_paths_of_one_host(string quick, string slow, string best)
    {
        // The slow address answers after three frames, the other after one. Slow stands first in
        // the list, so it stays first where speed isn't to count.
        slowAddress = slow + ServerPaths.Ping;
        var priorities = host.Run(() => new ServersHealthChecker(this, prefs).InitializeServersPriority([new("Slow", "SLO", [slow]), new("Quick", "QUI", [quick])]));
        Assert.Equal(best, priorities.Servers[0].ServerRegionName);
    }

    [Fact]
    public void A_crash_report_is_grouped_by_its_tag_and_sent_once()
    {
        var reporter = new CrashReporterWrapper(NullLogger.Instance);
        string[] errors = ["[Bank] no price", "[Bank no price", "[Bank] no price"];
        // The query is lazy and Filter remembers what it has seen, so it must be run just once, as
        // ToArray does below.
        var sent = errors.Select(text => reporter.Filter(new SentryEvent { SentryExceptions = [new() { Type = "Error", Value = text }] }));
        // "[Bank]" becomes the type, a bracket that isn't closed leaves "Error", and the repeated
        // text gives null.
        Assert.Equal(["Bank", "Error", null], sent.Select(report => report?.SentryExceptions!.Single().Type).ToArray().AsEnumerable());
        Assert.Null(CrashReporterWrapper.Start(ContentFolder.Find(), device.Version, log));
    }

    /// <summary>
    /// Sends to "a" with "b" as the fallback, and runs the host until the request has ended.
    /// </summary>
    RequestResult<T> Send<T>(object? data, MethodType method = MethodType.POST) =>
        host.Run(() => sender.SendRequestToServer<T>("a", "EUR-1", "me", default, data, method, "b"));

    /// <summary>
    /// Status 0 stands for no connection and, like 400 and above, carries an error text.
    /// </summary>
    static HttpReply Reply(int status, string body = "") => new(status, Encoding.UTF8.GetBytes(body), status is 0 or >= 400 ? "refused" : "");
}
