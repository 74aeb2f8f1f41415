using System.Text;
using Microsoft.AspNetCore.WebUtilities;

namespace Velmorin.LocalServer.Portal.Pages;

/// <summary>
/// The way back to the game that a page was opened with. What goes along can hold a login code, so only addresses of a
/// game are served: a program on this machine, or the game's own scheme.
/// </summary>
static class GameReturn
{
    public static bool IsKnown(HttpRequest request) => Find(request) is not null;

    /// <summary>Sends the browser back with these pairs.</summary>
    public static IResult To(HttpRequest request, params (string Key, string Value)[] pairs) =>
        Results.Redirect(QueryHelpers.AddQueryString(
            Find(request)!.AbsoluteUri, pairs.Select(p => KeyValuePair.Create(p.Key, (string?)p.Value))));

    static Uri? Find(HttpRequest request) =>
        Uri.TryCreate(request.Query["redirect_url"], UriKind.Absolute, out var address)
        && Ascii.IsValid(address.AbsoluteUri)
        && (address.Scheme == "quillora" || (address.Scheme == Uri.UriSchemeHttp && address.IsLoopback))
            ? address
            : null;
}
