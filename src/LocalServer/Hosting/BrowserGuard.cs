namespace Velmorin.LocalServer;

/// <summary>
/// The player's browser shows other sites too, and any of them can reach this machine through it. This keeps them from
/// calling the server, from sending forms, from framing pages and from reading answers under a name of their own.
/// </summary>
static class BrowserGuard
{
    public static bool Admits(HttpContext context)
    {
        var headers = context.Response.Headers;
        headers.ContentSecurityPolicy =
            "default-src 'none'; style-src 'self'; img-src data:; font-src data:; frame-ancestors 'none'";
        headers.XContentTypeOptions = "nosniff";
        headers.CacheControl = "no-store";

        // A site whose name has been pointed at this machine sends that name as the host.
        var request = context.Request;
        return request.Host.Host is "127.0.0.1" or "localhost" && (!IsFromAnotherSite(request) || OpensPage(request));
    }

    // Browsers say where a request comes from; programs don't.
    static bool IsFromAnotherSite(HttpRequest request) =>
        request.Headers["Sec-Fetch-Site"].ToString() is not ("" or "none" or "same-origin");

    static bool OpensPage(HttpRequest request) =>
        HttpMethods.IsGet(request.Method) && !request.Path.ToString().Contains("/api/", StringComparison.OrdinalIgnoreCase);
}
