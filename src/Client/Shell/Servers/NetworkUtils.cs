namespace Velmorin.Client.Shell;

/// <summary>Reads names of game servers, such as "EUR-12".</summary>
public static class NetworkUtils
{
    public static string GetRegionByServerName(string serverName)
    {
        var prefix = serverName.Split('-')[0];
        return ServerRegion.All.FirstOrDefault(region => region.Prefix == prefix)?.Name ?? throw new FormatException("Unknown region prefix: " + prefix);
    }

    public static int GetServerIndex(string serverName) => int.Parse(serverName.Split('-').ElementAtOrDefault(1) ?? "", CultureInfo.InvariantCulture);

    /// <summary>The newest server is the one with room.</summary>
    public static bool IsGoodServer(string serverName, IEnumerable<string> servers) => servers.All(other => GetServerIndex(other) <= GetServerIndex(serverName));
}
