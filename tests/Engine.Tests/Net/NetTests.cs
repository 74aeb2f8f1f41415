/*
 * Checks the HTTP client against a bare TCP server on the same machine, and beside it the
 * browser's address rule and the device's data. The server speaks raw text, so the tests see the
 * exact bytes of a request and can answer wrongly, late or not at all. Refusals and missing
 * answers come back as replies with a status and an error; cancelling by the caller and malformed
 * headers throw.
 */
using System.Net;
using System.Net.Sockets;
using System.Text;

namespace Velmorin.Engine.Tests;

public sealed class NetTests : IDisposable
{
    readonly Http http = new();
    /// <summary>
    /// Port 0 lets the system choose a free one. Address reads it back, which works only once the
    /// server has started.
    /// </summary>
    readonly TcpListener server = new(IPAddress.Loopback, 0);

    public NetTests() => server.Start();

    string Address => $"http://127.0.0.1:{((IPEndPoint)server.LocalEndpoint).Port}/x";

    public void Dispose()
    {
        http.Dispose();
        server.Dispose();
    }

    /// <summary>Answers one request and returns what it was.</summary>
    async Task<string> Answer(string reply, int bodyLength)
    {
        using var client = await server.AcceptTcpClientAsync();
        var stream = client.GetStream();
        var received = new StringBuilder();
        var buffer = new byte[4096];
        // A request may arrive in several pieces, so it reads on until the blank line after the
        // headers has come and the body is long enough. The length is counted in characters, which
        // equals bytes for plain ASCII bodies.
        do
        {
            var read = await stream.ReadAsync(buffer);
            // Without this the loop would spin for ever on a closed connection.
            if (read == 0) throw new IOException("The caller hung up.");
            received.Append(Encoding.UTF8.GetString(buffer, 0, read));
        }
        while (!received.ToString().Contains("\r\n\r\n") || received.ToString().Split("\r\n\r\n", 2)[1].Length < bodyLength);
        await stream.WriteAsync(Encoding.UTF8.GetBytes(reply));
        return received.ToString();
    }

    [Fact]
    public async Task Refusal_keeps_status_headers_and_body()
    {
        // Not awaited here: it must wait for the caller while Send runs, and awaiting it first
        // would block both.
        var answer = Answer("HTTP/1.1 409 Conflict\r\nX-Session-Token: abc\r\nContent-Length: 5\r\nConnection: close\r\n\r\nwrong", 2);
        var reply = await http.Send(new HttpCall("POST", Address)
        {
            Headers = [("Content-Type", "application/json"), ("X-User-Id", "7"), ("X-Server-Name", ""), ("X-Version", "1.1")],
            Body = "{}"u8.ToArray(),
        });
        // The header is found although its letters differ in case from those sent.
        Assert.Equal((409, "wrong", "abc", false), (reply.Status, reply.Text, reply.Headers["x-session-token"], reply.IsSuccess));
        Assert.Contains("409 Conflict", reply.Error);
        var request = await answer;
        Assert.StartsWith("POST /x HTTP/1.1", request);
        Assert.Contains("Content-Type: application/json\r\n", request);
        // Headers go out in the order given, and one with an empty value is still sent.
        Assert.Contains("X-User-Id: 7\r\nX-Server-Name: \r\nX-Version: 1.1\r\n", request);
        Assert.EndsWith("\r\n\r\n{}", request);
    }

    [Fact]
    public async Task No_answer_is_a_reply_and_cancelling_an_error()
    {
        // The system accepts the connection for the listening server, but nobody reads or replies,
        // so the time limit ends the call.
        var late = await http.Send(new HttpCall("GET", Address) { TimeLimit = TimeSpan.FromMilliseconds(50) });
        Assert.Equal((0, "Request timeout"), (late.Status, late.Error));

        using var stop = new CancellationTokenSource(50);
        await Assert.ThrowsAnyAsync<OperationCanceledException>(() => http.Send(new HttpCall("GET", Address), stop.Token));

        server.Stop();
        // A port where nobody should listen, an address without a scheme and an empty one all give
        // status 0 and a reason, not an exception.
        foreach (var nowhere in new[] { "http://127.0.0.1:1/", "127.0.0.1:1", "" })
        {
            var none = await http.Send(new HttpCall("GET", nowhere) { TimeLimit = TimeSpan.FromSeconds(20) });
            Assert.Equal(0, none.Status);
            Assert.NotEmpty(none.Error);
        }
    }

    [Fact]
    public async Task An_answer_without_an_end_is_none()
    {
        var sending = http.Send(new HttpCall("GET", Address));
        using var client = await server.AcceptTcpClientAsync();
        var stream = client.GetStream();
        // With no Content-Length the body lasts until the connection closes, so the client can't
        // know its size beforehand.
        await stream.WriteAsync("HTTP/1.1 200 OK\r\n\r\n"u8.ToArray());
        // The server offers four times the largest answer in pieces of 1 MiB. Its write fails once
        // the client has hung up, which proves that the client stopped reading early.
        await Assert.ThrowsAsync<IOException>(async () =>
        {
            for (var sent = 0; sent < 4 * Http.LargestAnswer; sent += 1 << 20) await stream.WriteAsync(new byte[1 << 20]);
        });

        Assert.Equal((0, false), ((await sending).Status, (await sending).IsSuccess));
    }

    /// <summary>
    /// A line break would end the header and begin another one, so this is an error of the caller
    /// and throws instead of giving a reply.
    /// </summary>
    [Fact]
    public async Task Header_with_a_line_break_is_never_sent() =>
        await Assert.ThrowsAsync<ArgumentException>(() => http.Send(new HttpCall("GET", Address) { Headers = [("X-User-Id", "7\r\nX-Admin: 1")] }));

    [Theory]
    [InlineData("https://example.com/a?b=c", true)]
    [InlineData("HTTP://example.com", true)]
    [InlineData("file:///etc/passwd", false)]
    [InlineData("javascript:alert(1)", false)]
    [InlineData("/usr/bin/true", false)]
    [InlineData("example.com", false)]
    [InlineData("", false)]
    public void Browser_opens_web_addresses_only(string address, bool opens) => Assert.Equal(opens, new SilentBrowser().Open(address));

    [Fact]
    public void Device_is_the_same_each_time()
    {
        var device = Device.Current("Velmorin");
        Assert.Equal(device, Device.Current("Velmorin"));
        Assert.NotEmpty(device.Id);
        Assert.EndsWith("Velmorin", device.DataFolder);
        Assert.True(Path.IsPathRooted(device.DataFolder));
    }

    [Fact]
    public void Each_data_folder_keeps_a_secret_that_is_the_users_alone()
    {
        var folders = new[] { Directory.CreateTempSubdirectory(), Directory.CreateTempSubdirectory() };
        var secrets = folders.Select(folder => Device.SecretOf(folder.FullName)).ToList();

        // The query runs again here, so each secret is asked for a second time and must come back
        // the same from its folder.
        Assert.Equal(secrets, folders.Select(folder => Device.SecretOf(folder.FullName)));
        Assert.Equal(64, secrets[0].Length);
        Assert.NotEqual(secrets[0], secrets[1]);
        var file = Assert.Single(folders[0].GetFiles());
        if (!OperatingSystem.IsWindows()) Assert.Equal(UnixFileMode.UserRead | UnixFileMode.UserWrite, file.UnixFileMode);
        Array.ForEach(folders, folder => folder.Delete(recursive: true));
    }
}
