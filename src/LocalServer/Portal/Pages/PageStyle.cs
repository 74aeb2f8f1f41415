using System.Reflection;
using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Http;

namespace Velmorin.LocalServer.Portal.Pages;

static class PageStyle
{
    public const string Path = "/style.css";

    public static void Map(WebApplication app)
    {
        var style = Read("Page.css") + Read("Forms.css");
        app.MapGet(Path, () => Results.Text(style, "text/css; charset=utf-8"));
    }

    static string Read(string name)
    {
        using var source = Assembly.GetExecutingAssembly().GetManifestResourceStream(name)!;
        return new StreamReader(source).ReadToEnd();
    }
}
