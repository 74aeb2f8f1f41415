using Microsoft.AspNetCore.Routing;
using Microsoft.AspNetCore.Routing.Template;

namespace Velmorin.LocalServer;

/// <summary>
/// Which handler answers which address of the host. A plain table, because the framework's own routing compiles every
/// handler at each start, and the server starts with the game and with each test.
/// </summary>
public sealed class Routes
{
    readonly List<Route> routes = [];

    /// <param name="path">May hold places: "/games/{project}".</param>
    /// <param name="isPage">Whether it is for the player's browser, not for the game.</param>
    public void Add(string method, string path, Func<HttpRequest, IResult> answer, bool isPage = false) =>
        routes.Add(new(method, new TemplateMatcher(TemplateParser.Parse(path), []), answer, isPage));

    public void Page(string path, Func<HttpRequest, IResult> answer) => Add(HttpMethods.Get, path, answer, isPage: true);

    public void Get(string path, Func<HttpRequest, IResult> answer) => Add(HttpMethods.Get, path, answer);

    public void Post(string path, Func<HttpRequest, IResult> answer) => Add(HttpMethods.Post, path, answer);

    public void Post<TBody>(string path, Func<HttpRequest, TBody, IResult> answer) =>
        Post(path, request => answer(request, new ApiCall(request).Body<TBody>()));

    internal IResult Answer(HttpRequest request) => Find(request)?.Answer(request) ?? Results.NotFound();

    internal bool IsPage(HttpRequest request) => Find(request) is { IsPage: true };

    /// <summary>Of two that fit, the one with fewer places: "offers/batch" before "offers/{id}".</summary>
    Route? Find(HttpRequest request) =>
        routes.Where(route => route.Method == request.Method).OrderBy(route => route.Path.Template.Parameters.Count).FirstOrDefault(route =>
        {
            var places = new RouteValueDictionary();
            if (!route.Path.TryMatch(request.Path, places)) return false;
            request.RouteValues = places;
            return true;
        });

    sealed record Route(string Method, TemplateMatcher Path, Func<HttpRequest, IResult> Answer, bool IsPage);
}
