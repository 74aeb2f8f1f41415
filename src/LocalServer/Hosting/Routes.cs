using Microsoft.AspNetCore.Routing;
using Microsoft.AspNetCore.Routing.Template;

namespace Velmorin.LocalServer;

/// <summary>
/// Which handler answers which address of the host. A plain table, because the framework's own routing compiles every
/// handler at each start, and the server starts with the game and with each test.
/// </summary>
public sealed class Routes
{
    readonly List<(string Method, TemplateMatcher Path, Func<HttpRequest, IResult> Answer)> routes = [];

    /// <param name="path">May hold places: "/games/{project}".</param>
    public void Add(string method, string path, Func<HttpRequest, IResult> answer) =>
        routes.Add((method, new TemplateMatcher(TemplateParser.Parse(path), []), answer));

    public void Get(string path, Func<HttpRequest, IResult> answer) => Add(HttpMethods.Get, path, answer);

    public void Post(string path, Func<HttpRequest, IResult> answer) => Add(HttpMethods.Post, path, answer);

    public void Post<TBody>(string path, Func<HttpRequest, TBody, IResult> answer) =>
        Post(path, request => answer(request, new ApiCall(request).Body<TBody>()));

    /// <summary>Of two that fit, the one with fewer places answers: "offers/batch" before "offers/{id}".</summary>
    internal IResult Answer(HttpRequest request)
    {
        foreach (var route in routes.Where(route => route.Method == request.Method).OrderBy(route => route.Path.Template.Parameters.Count))
        {
            var places = new RouteValueDictionary();
            if (!route.Path.TryMatch(request.Path, places)) continue;
            request.RouteValues = places;
            return route.Answer(request);
        }
        return Results.NotFound();
    }
}
