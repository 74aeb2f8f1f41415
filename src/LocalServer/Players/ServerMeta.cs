namespace Velmorin.LocalServer;

/// <summary>What a client asks before it logs in, and what it tells of its first steps.</summary>
public sealed class ServerMeta(GameServer server) : ServerFeature(server)
{
    /// <summary>Each has its own profiles and lists. New players are led to the highest number of their region.</summary>
    public static readonly IReadOnlyList<string> ServerNames = ["EUR-1", "AME-1", "AME-2", "ASI-1"];

    public static readonly string Version = typeof(ServerMeta).Assembly.GetName().Version!.ToString(3);

    public static List<string> ServersOf(ServerRegion region) =>
        [.. ServerNames.Where(name => name.StartsWith(region.Prefix + "-", StringComparison.Ordinal))];

    public override void Map(GameApi api)
    {
        api.ForAnybody(HttpMethods.Get, ServerPaths.Ping, (_, _) => Results.Text(Version));
        api.ForAnybody(HttpMethods.Get, ServerPaths.Servers, (_, region) => GameApi.Json(RulesJson.Write(ServersOf(region))));

        // Without its login id, which opens the profile.
        api.Host.Post<TutorialRequestDTO>(ServerPaths.TutorialAnalytics, (_, step) =>
        {
            LogUtil.Log(this, $"{step.eventName} {step.funnelNum} {step.tutorialId}".ReplaceLineEndings(" "), memberName: "Analytics");
            return Results.Ok();
        });
    }
}
