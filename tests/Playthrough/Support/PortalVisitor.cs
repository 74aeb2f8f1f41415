using System.Collections.Concurrent;
using System.Net;
using System.Text.RegularExpressions;
using System.Web;

namespace Velmorin.Playthrough;

/// <summary>The player in the browser.</summary>
public static partial class PortalVisitor
{
    /// <summary>The address that the game has opened leads to the portal's page only once: a browser stays there.</summary>
    static readonly ConcurrentDictionary<string, Task<string>> tabs = [];

    /// <summary>Opens what the game has opened, if that hasn't been done, and gives the portal's page that it leads to.</summary>
    public static string Open(string address) => tabs.GetOrAdd(address, Follow).GetAwaiter().GetResult();

    /// <summary>The id of the payment that a page asks for; empty for any other page.</summary>
    public static string PaymentOn(string page) => HttpUtility.ParseQueryString(new Uri(Open(page)).Query)["payment"] ?? "";

    /// <summary>Fills in the form of a portal's page and follows the way back to the game. Then wait with <c>UntilBrowserIsBack</c>.</summary>
    /// <param name="comesBack">False when the browser is closed on its way back.</param>
    public static void Submit(GameServer server, string page, (string Name, string Value) entry, bool comesBack = true) =>
        Task.Run(() => Submit(server.CreateHandler(), page, entry, comesBack)).GetAwaiter().GetResult();

    /// <param name="toPortal">Must not follow the portal's way back by itself.</param>
    public static async Task Submit(HttpMessageHandler toPortal, string page, (string Name, string Value) entry, bool comesBack = true)
    {
        page = await tabs.GetOrAdd(page, Follow);
        using var portal = new HttpClient(toPortal);
        var html = await portal.GetStringAsync(page);
        var fields = HiddenField().Matches(html).ToDictionary(field => field.Groups[1].Value, field => WebUtility.HtmlDecode(field.Groups[2].Value));
        fields[entry.Name] = entry.Value;
        using var answer = await portal.PostAsync(page, new FormUrlEncodedContent(fields));
        if (!comesBack) return;
        using var browser = new HttpClient(new SocketsHttpHandler { UseProxy = false });
        await browser.GetAsync(answer.Headers.Location ?? throw new InvalidOperationException(await answer.Content.ReadAsStringAsync()));
    }

    static Task<string> Follow(string address) => Task.Run(async () =>
    {
        if (!address.Contains("/portal/")) return address;
        using var browser = new HttpClient(new SocketsHttpHandler { UseProxy = false, AllowAutoRedirect = false });
        using var answer = await browser.GetAsync(address);
        return answer.Headers.Location?.AbsoluteUri ?? throw new InvalidOperationException($"{address} leads nowhere: {answer.StatusCode}");
    });

    [GeneratedRegex("""type="hidden" name="([^"]*)" value="([^"]*)" ?""")]
    private static partial Regex HiddenField();
}
