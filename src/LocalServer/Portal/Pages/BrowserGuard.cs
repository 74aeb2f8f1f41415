using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Http;

namespace Velmorin.LocalServer.Portal.Pages;

/// <summary>
/// The player's browser shows other sites too, and any of them can reach this machine through it. This keeps them from
/// sending forms, from framing pages and from reading answers under a name of their own.
/// </summary>
static class BrowserGuard
{
    public static void Use(WebApplication app) => app.Use((HttpContext context, RequestDelegate next) =>
    {
        if (IsForeign(context.Request))
        {
            context.Response.StatusCode = StatusCodes.Status403Forbidden;
            return Task.CompletedTask;
        }
        var headers = context.Response.Headers;
        headers.ContentSecurityPolicy =
            "default-src 'none'; style-src 'self'; img-src data:; font-src data:; frame-ancestors 'none'";
        headers.XContentTypeOptions = "nosniff";
        headers.CacheControl = "no-store";
        return next(context);
    });

    // A site whose name has been pointed at this machine sends that name as the host. Browsers say where a request
    // comes from; programs don't.
    static bool IsForeign(HttpRequest request) =>
        request.Host.Host != "127.0.0.1"
        || (!HttpMethods.IsGet(request.Method)
            && request.Headers["Sec-Fetch-Site"].ToString() is not ("" or "none" or "same-origin"));
}
