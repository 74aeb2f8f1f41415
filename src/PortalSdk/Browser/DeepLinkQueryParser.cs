using System.Text.RegularExpressions;
using Microsoft.Extensions.Logging;

namespace Velmorin.PortalSdk.Browser;

/// <summary>The query of a link as pairs, in the order in which each key first occurs; its last value counts.</summary>
public sealed partial class DeepLinkQueryParser(ILogger log)
{
    public OrderedDictionary<string, string> Parse(string? url)
    {
        var pairs = new OrderedDictionary<string, string>();
        if (string.IsNullOrEmpty(url))
        {
            log.LogWarning("[DeepLinkQueryParser] Deep link URL is null or empty");
            return pairs;
        }
        if (!Uri.TryCreate(url, UriKind.Absolute, out var link))
        {
            log.LogError("[DeepLinkQueryParser] Invalid URL: {Url}", url);
            return pairs;
        }
        foreach (Match pair in Pair().Matches(link.Query.TrimStart('?')))
            pairs[Uri.UnescapeDataString(pair.Groups["key"].Value)] = Uri.UnescapeDataString(pair.Groups["value"].Value);
        return pairs;
    }

    /// <summary>How the portal's links write a yes.</summary>
    public static bool IsTrue(string value) => value == "1" || value.Equals("true", StringComparison.OrdinalIgnoreCase);

    [GeneratedRegex("(?<key>[^=&]+)=(?<value>[^&]*)")]
    private static partial Regex Pair();
}
