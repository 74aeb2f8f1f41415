namespace Velmorin.SharedRules;

/// <summary>What every client asks of a game server, below the base address of a region. Features keep their own paths.</summary>
public static class ServerPaths
{
    public const string Ping = "ServerMeta/v2/ping";
    public const string Servers = "ServerMeta/servers";
    public const string Load = "command/v2/load";
    public const string Command = "command";

    /// <summary>Below the analytics host, not below a region.</summary>
    public const string TutorialAnalytics = "/analytics/tutor";
}

public static class ServerHeaders
{
    public const string UserId = "X-User-Id";
    public const string ServerName = "X-Server-Name";
    public const string Version = "X-Version";
    public const string SessionToken = "X-Session-Token";

    /// <summary>With the load: the portal's access token, which proves the portal user that the request names.</summary>
    public const string PortalToken = "X-Portal-Token";

    /// <summary>With a batch: the same in each attempt. It tells a repeated batch from a new one that happens to be alike.</summary>
    public const string BatchNumber = "X-Batch-Number";

    /// <summary>In the answer to the load: the whole seconds of <see cref="RulesClock.LeadOver"/>.</summary>
    public const string ClockLead = "X-Clock-Lead";
}

/// <summary>One of these in the text of a refusal tells the client why.</summary>
public static class ServerErrors
{
    /// <summary>Followed by "json:", the server's profile and one closing character.</summary>
    public const string InconsistentData = "[InconsistentDataError]";
    public const string SessionExpired = "[SessionExpiredError]";
    public const string Maintenance = "[MaintenanceError]";
    public const string UpdateVersion = "[UpdateVersionError]";
    public const string WrongRegion = "[WrongRegionError]";
    public const string SteamAuth = "[SteamAuthError]";

    /// <summary>A command is dated more than a minute ahead: the player's clock is wrong.</summary>
    public const string ClockAhead = "[ClockAheadError]";
}
