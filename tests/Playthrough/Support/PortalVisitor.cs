using System.Net;
using System.Text.RegularExpressions;

namespace Velmorin.Playthrough;

/// <summary>The player in the browser.</summary>
public static partial class PortalVisitor
{
    /// <summary>Fills in the form of a portal's page and follows the way back to the game. Then wait with <c>UntilBrowserIsBack</c>.</summary>
    /// <param name="comesBack">False when the browser is closed on its way back.</param>
    public static void Submit(GameServer server, string page, (string Name, string Value) entry, bool comesBack = true) =>
        Task.Run(() => Submit(server.CreateHandler(), page, entry, comesBack)).GetAwaiter().GetResult();

    /// <param name="toPortal">Must not follow the portal's way back by itself.</param>
    public static async Task Submit(HttpMessageHandler toPortal, string page, (string Name, string Value) entry, bool comesBack = true)
    {
        using var portal = new HttpClient(toPortal);
        var html = await portal.GetStringAsync(page);
        var fields = HiddenField().Matches(html).ToDictionary(field => field.Groups[1].Value, field => WebUtility.HtmlDecode(field.Groups[2].Value));
        fields[entry.Name] = entry.Value;
        using var answer = await portal.PostAsync(page, new FormUrlEncodedContent(fields));
        if (!comesBack) return;
        using var browser = new HttpClient(new SocketsHttpHandler { UseProxy = false });
        await browser.GetAsync(answer.Headers.Location ?? throw new InvalidOperationException(await answer.Content.ReadAsStringAsync()));
    }

    [GeneratedRegex("""type="hidden" name="([^"]*)" value="([^"]*)" ?""")]
    private static partial Regex HiddenField();
}
