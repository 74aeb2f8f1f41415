using System.Text;

namespace Velmorin.PortalSdk.Net;

/// <summary>Addresses as text: query pairs in their given order, escaped the way the portal expects.</summary>
static class UrlText
{
    const string Reserved = "@&;:<>=?/\\!#%+$,{}|^[]\"'`";

    /// <summary>A space becomes "+", everything that could end or split a value becomes %xx.</summary>
    public static string Escape(string? text)
    {
        var result = new StringBuilder();
        foreach (var b in Encoding.UTF8.GetBytes(text ?? ""))
        {
            if (b == ' ') result.Append('+');
            else if (b is < 0x20 or > 0x7E || Reserved.Contains((char)b)) result.Append('%').Append(b.ToString("x2"));
            else result.Append((char)b);
        }
        return result.ToString();
    }

    public static string Query(IEnumerable<KeyValuePair<string, string?>> pairs) =>
        string.Join('&', pairs.Select(pair => Escape(pair.Key) + "=" + Escape(pair.Value)));

    /// <summary>The address as it may be logged: its query can hold an access token.</summary>
    public static string WithoutQuery(string url) => url.Split('?')[0];
}
