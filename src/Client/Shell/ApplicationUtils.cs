using System.Net;
using Microsoft.Extensions.Logging;

namespace Velmorin.Client.Shell;

/// <summary>Facts about the running program: its platform, the portal's pages, the address it was started from.</summary>
/// <param name="startAddress">Empty for a program that was started from the desktop.</param>
public sealed class ApplicationUtils(PortalPages pages, IBrowser browser, string startAddress = "")
{
    IReadOnlyDictionary<string, string>? queryParams;

    /// <summary>As the game server and the version sheet know it.</summary>
    public static string PlatformName => CommonApplicationUtils.QuilloraSDKIsAvailableOnThisPlatform
        ? "ANDROID_" + CommonApplicationUtils.QuilloraPlatformName
        : "ANDROID";

    public string PrivacyPolicyUrl => CommonApplicationUtils.QuilloraSDKIsAvailableOnThisPlatform ? pages.PrivacyPolicy : "";

    public string TermsOfServiceUrl => CommonApplicationUtils.QuilloraSDKIsAvailableOnThisPlatform ? pages.TermsOfService : "";

    /// <summary>Where somebody goes who is too young.</summary>
    public string LeaveUrl => pages.Leave;

    /// <summary>Leads the player to the page where the newest version is.</summary>
    public void UpdateGame() => browser.Open(pages.Game);

    /// <summary>What the address says that the program was started from, such as where the player comes from.</summary>
    public IReadOnlyDictionary<string, string> GetQueryParams() => queryParams ?? ParseQueryParams(startAddress);

    /// <summary>Reads "key=value" pairs after the question mark and keeps them. Of two with one key the later counts.</summary>
    public IReadOnlyDictionary<string, string> ParseQueryParams(string address)
    {
        var found = new Dictionary<string, string>();
        queryParams = found;
        Note("Game absoluteURL:" + address);
        var query = address.Length == 0 ? "" : new Uri(address).Query.TrimStart('?');
        if (query.Length == 0) Note("No query Params. url:" + address);
        foreach (var pair in query.Split('&'))
        {
            if (pair.Split('=') is not [var key, var value]) continue;
            found[WebUtility.UrlDecode(key)] = WebUtility.UrlDecode(value);
            Note($"query Key:[{WebUtility.UrlDecode(key)}] value:[{WebUtility.UrlDecode(value)}]");
        }
        return found;
    }

    static void Note(string text) => LogUtil.LogLine(LogLevel.Information, "[QueryParams] " + text);
}
