/*
 * Parses text into an absolute Uri and accepts only the schemes http and https.
 */
using System.Diagnostics.CodeAnalysis;

namespace Velmorin.Engine;

/// <summary>
/// On false, page can still be set, as for an ftp address, so go by the result.
/// </summary>
public static class WebAddress
{
    /// <summary>True for whole http and https addresses.</summary>
    public static bool TryRead(string? address, [NotNullWhen(true)] out Uri? page) =>
        Uri.TryCreate(address, UriKind.Absolute, out page) && (page.Scheme == Uri.UriSchemeHttp || page.Scheme == Uri.UriSchemeHttps);
}
