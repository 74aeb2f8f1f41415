using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Http;
using Velmorin.PortalSdk.Browser;

namespace Velmorin.LocalServer.Portal.Pages;

static class PageStyle
{
    public const string Path = "/style.css";

    public static void Map(WebApplication app)
    {
        var style = PageLook.Css() + PageLook.ReadText("Forms.css");
        app.MapGet(Path, () => Results.Text(style, "text/css; charset=utf-8"));
    }
}
