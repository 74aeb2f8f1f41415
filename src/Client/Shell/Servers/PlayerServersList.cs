namespace Velmorin.Client.Shell;

/// <summary>What the device remembers of the player's servers.</summary>
public sealed class PlayerServersList
{
    /// <summary>Stands for a region where the player's own servers are meant.</summary>
    public const string MyServers = "MyServers";

    public static IReadOnlyList<ServerRegion> AllServersUrls => ServerRegion.All;

    /// <summary>In the order in which the player first chose them.</summary>
    public List<PlayerServerInfo> servers = [];
    public string lastSelectedRegion = "";
    public string lastSelectedServer = "";
}

public sealed class PlayerServerInfo
{
    public string RegionName = "";
    public string ServerName = "";

    /// <summary>Empty until a profile was loaded there.</summary>
    public string PlayerName = "";
}
