/*
 * Answers HTTP by hand on a loopback port. The constructor starts a loop that takes one connection
 * at a time and passes it to Answer, which looks up the text in Sheets at that moment, so tests
 * may fill it after construction. What is unknown or not allowed gets a 403.
 */
using System.Net;
using System.Net.Sockets;
using System.Text;

namespace Velmorin.ContentTool.Tests;

/// <summary>The spreadsheet service on this machine: it hands out a token, and its sheets to whoever has that or the key.</summary>
sealed class SheetServiceStandIn : IDisposable
{
    /// <summary>
    /// The space and the &amp; make a key that was not escaped fail to match.
    /// </summary>
    public const string Key = "a key&more";

    /// <summary>
    /// Port 0 lets the system pick a free one; Url can name it only after Start.
    /// </summary>
    readonly TcpListener listener = new(IPAddress.Loopback, 0);

    public SheetServiceStandIn()
    {
        listener.Start();
        _ = Task.Run(async () =>
        {
            while (true) await Answer(await listener.AcceptTcpClientAsync());
        });
    }

    /// <summary>The answer for each sheet of the spreadsheet "book".</summary>
    public Dictionary<string, string> Sheets { get; } = [];

    public string Url => $"http://{listener.LocalEndpoint}";

    public void Dispose() => listener.Dispose();

    async Task Answer(TcpClient client)
    {
        // Disposing the reader closes the connection, which marks the end of a reply that carries
        // no length.
        using var reader = new StreamReader(client.GetStream());
        var head = new List<string>();
        while (await reader.ReadLineAsync() is { Length: > 0 } line) head.Add(line);
        if (head.Find(line => line.StartsWith("Content-Length:")) is { } length) await reader.ReadBlockAsync(new char[int.Parse(length.Split(':')[1])]);

        var address = head[0].Split(' ')[1].Split("?key=");
        var isAllowed = head.Contains("Authorization: Bearer granted") || address.ElementAtOrDefault(1) == Uri.EscapeDataString(Key);
        var text = address[0].Split('/') switch
        {
            ["", "token"] => """{"access_token":"granted","token_type":"Bearer","expires_in":3600}""",
            ["", "v4", "spreadsheets", "book", "values", var name] when isAllowed => Sheets.GetValueOrDefault(Uri.UnescapeDataString(name)),
            _ => null,
        };
        await reader.BaseStream.WriteAsync(Encoding.UTF8.GetBytes($"HTTP/1.1 {(text is null ? "403 Forbidden" : "200 OK")}\r\nConnection: close\r\n\r\n{text}"));
    }
}
