using Velmorin.PortalSdk.Browser;

namespace Velmorin.LocalServer.Portal.Pages;

static class PageStyle
{
    public const string Path = "/style.css";

    public static void Map(Routes routes)
    {
        routes.Page(Path, _ => Results.Text(PageLook.Css() + PageLook.ReadText("Forms.css"), "text/css; charset=utf-8"));
    }
}
