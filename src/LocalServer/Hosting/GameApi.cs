namespace Velmorin.LocalServer;

/// <summary>
/// Where a feature names its addresses. They answer in every region, and only to a player with a session. What a handler
/// returns is sent as JSON.
/// </summary>
public sealed class GameApi(GameServer server, Routes host)
{
    /// <summary>For addresses that belong to no region, such as the portal's.</summary>
    public Routes Host => host;

    public void Get(string path, Func<ApiCall, object?> answer) => ForPlayer(HttpMethods.Get, path, answer);

    public void Post(string path, Func<ApiCall, object?> answer) => ForPlayer(HttpMethods.Post, path, answer);

    public void Post(string path, Action<ApiCall> work) => ForPlayer(HttpMethods.Post, path, Silent(work));

    public void Delete(string path, Action<ApiCall> work) => ForPlayer(HttpMethods.Delete, path, Silent(work));

    /// <summary>For what is asked before there is a session.</summary>
    internal void ForAnybody(string method, string path, Func<ApiCall, ServerRegion, IResult> answer) =>
        host.Add(method, "/{region}/api/" + path, request =>
            ServerRegion.All.FirstOrDefault(region => region.BasePaths.Contains($"/{request.RouteValues["region"]}/api/")) is { } region
                ? answer(new ApiCall(request), region)
                : Results.NotFound());

    internal const string JsonType = "application/json; charset=utf-8";

    internal static IResult Json(string json) => Results.Text(json, JsonType);

    void ForPlayer(string method, string path, Func<ApiCall, object?> answer) => ForAnybody(method, path, (call, _) =>
        server.RunAs(server.Feature<Sessions>().PlayerOf(call), () => answer(call) is { } data ? Json(RulesJson.Write(data)) : Results.Ok()));

    static Func<ApiCall, object?> Silent(Action<ApiCall> work) => call =>
    {
        work(call);
        return null;
    };
}
