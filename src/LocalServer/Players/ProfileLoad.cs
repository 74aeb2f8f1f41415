namespace Velmorin.LocalServer;

/// <summary>Finds the profile that a device or a portal account has on a server, or makes it, and begins its session.</summary>
public sealed class ProfileLoad(GameServer server) : ServerFeature(server)
{
    const int MostLoginIds = 8;

    public override IReadOnlyList<string> Schema =>
    [
        "CREATE TABLE logins (login_digest TEXT NOT NULL, server TEXT NOT NULL, player_id TEXT NOT NULL, PRIMARY KEY (login_digest, server))",
    ];

    public override void Map(GameApi api) => api.ForAnybody(HttpMethods.Post, ServerPaths.Load, Load);

    /// <summary>Whoever had one of these login ids has another from now on, on the portal too. The old ones open nothing any more.</summary>
    public void RenewLogin(IEnumerable<string> former, string id) => Server.Run(() =>
    {
        foreach (var old in former.Where(old => old != id))
        {
            if (Db.Number($"SELECT 1 FROM logins WHERE login_digest = {Device(id)}") == 0)
            {
                Db.Execute($"UPDATE logins SET login_digest = {Device(id)} WHERE login_digest = {Device(old)}");
            }
            Db.Execute($"DELETE FROM logins WHERE login_digest = {Device(old)}");
            Server.Portal.RenewDevice(old, id);
        }
    });

    /// <summary>
    /// For a device that has lost its settings: gives the name of the server on which its player has played last. If its id leads nowhere
    /// and one player alone lives here, it leads to them from now on, and what they had before opens nothing any more. Only the program that
    /// owns the database may ask this: no request proves that much.
    /// </summary>
    public string? LeadToOnlyPlayer(string id) => Server.Run(() =>
    {
        var homes = Db.All($"SELECT server FROM logins LEFT JOIN sessions USING (player_id) WHERE login_digest = {Device(id)} ORDER BY seen_at DESC",
            row => row.GetString(0));
        if (homes.Count > 0) return homes[0];
        if (Db.All($"SELECT id FROM profiles LIMIT 2", row => row.GetGuid(0)) is not [var only]) return null;
        var profile = Server.Profiles.Find(only)!;
        var guest = profile.Profile.QuilloraRawUserId ?? "";
        Db.Execute($"DELETE FROM logins WHERE player_id = {only} AND login_digest <> {PortalUser(guest)}");
        Db.Execute($"INSERT INTO logins VALUES ({Device(id)}, {profile.ServerName}, {only})");
        Server.Portal.GiveDevice(guest, id);
        return profile.ServerName;
    });

    IResult Load(ApiCall call, ServerRegion region)
    {
        Server.Switches.CheckMaintenance();
        var request = call.Body<LoadProfileV2RequestDTO>();
        var (serverName, version) = (call.Header(ServerHeaders.ServerName), call.Header(ServerHeaders.Version));
        if (!ServerMeta.ServersOf(region).Contains(serverName)) throw new Refusal($"{ServerErrors.WrongRegion} {region.Name} has no such server.");
        if (!Version.TryParse(version, out _)) throw new Refusal($"{ServerHeaders.Version} is no version.");
        if (request.ClientConfigHash != Server.Sheets.GetConfigsHash())
        {
            throw new Refusal($"{ServerErrors.UpdateVersion} The client's sheets are not the server's.");
        }

        var logins = ProvedLogins(request, call.Header(ServerHeaders.PortalToken));
        var profile = logins.Select(login => Find(login, serverName)).FirstOrDefault(found => found is not null)
            ?? FindOrphan(request.RawExternalUserId, serverName) ?? Create(request, serverName, version);
        foreach (var login in logins)
        {
            // A login that leads to another profile keeps it.
            Db.Execute($"""
                INSERT INTO logins VALUES ({login}, {serverName}, {profile._id})
                ON CONFLICT DO UPDATE SET player_id = excluded.player_id WHERE player_id NOT IN (SELECT id FROM profiles)
                """);
        }
        try
        {
            profile.OnLoadAction(version, request.ClientConfigHash, request.RawExternalUserId, request.SteamId, request.Platform, request.AuthId);
        }
        catch (InvalidOperationException fault) when (fault.Message.Contains(ServerErrors.UpdateVersion, StringComparison.Ordinal))
        {
            throw new Refusal(fault.Message);
        }

        byte[] json = [.. Server.Profiles.Store(profile)];
        var (player, session) = Server.Feature<Sessions>().Begin(profile._id);
        var headers = call.Request.HttpContext.Response.Headers;
        headers[ServerHeaders.SessionToken] = session;
        headers[ServerHeaders.ClockLead] = ((long)player.ClockLead.TotalSeconds).ToString(CultureInfo.InvariantCulture);
        return Server.RunAs(player, () =>
        {
            foreach (var feature in Server.Features) feature.OnLoad(profile);
            return Results.Bytes(json, GameApi.JsonType);
        });
    }

    /// <summary>
    /// The digests under which to look, the portal's first. A device's id is its own secret, but anybody may know a portal
    /// user's id: that counts only with the user's token, and is kept apart from the ids of devices.
    /// </summary>
    List<string> ProvedLogins(LoadProfileV2RequestDTO request, string portalToken)
    {
        if (request.LoginIds is not { Count: > 0 and <= MostLoginIds } ids || ids.Exists(string.IsNullOrWhiteSpace))
        {
            throw new Refusal("LoginIds must hold a few ids.");
        }
        if (string.IsNullOrEmpty(request.RawExternalUserId)) return ids.ConvertAll(Device);
        if (Server.Portal.FindAccount(portalToken)?.Id != request.RawExternalUserId)
        {
            throw new Refusal($"{ServerHeaders.PortalToken} is not the token of the portal user that the request names.");
        }
        var madeOfPortalId = LoginHelper.StringToGuid(request.RawExternalUserId).ToString();
        return [PortalUser(request.RawExternalUserId), .. ids.Where(id => id != madeOfPortalId).Select(Device)];
    }

    static string Device(string id) => Secrets.Digest("device:" + id);

    static string PortalUser(string id) => Secrets.Digest("portal:" + id);

    VelmorinGameProfile? Find(string login, string serverName) =>
        Db.All($"SELECT player_id FROM logins WHERE login_digest = {login} AND server = {serverName}", row => row.GetGuid(0))
            .Select(Server.Profiles.Find).FirstOrDefault();

    /// <summary>When a damaged database has lost its logins, a profile still knows its portal user.</summary>
    VelmorinGameProfile? FindOrphan(string portalUser, string serverName) => Db.All($"""
        SELECT id FROM profiles
        WHERE CASE WHEN server = {serverName} AND {portalUser} != '' AND id NOT IN (SELECT player_id FROM logins) AND json_valid(json)
            THEN json ->> '$.Profile.QuilloraRawUserId' = {portalUser} END
        """, row => row.GetGuid(0)).Select(Server.Profiles.Find).FirstOrDefault();

    VelmorinGameProfile Create(LoadProfileV2RequestDTO request, string serverName, string version) =>
        (VelmorinGameProfile)new VelmorinGameProfileCreator().CreateDefaultProfile(
            Server.Options.NewPlayerId(), serverName, version, request.ClientConfigHash, request.RawExternalUserId ?? "", request.QueryParams,
            redeem => Task.FromResult(Server.Profiles.HasRedeem(redeem) || Server.Feature<Bots>().All.Any(bot => bot.Redeem == redeem)),
            isProductionServer: !Server.Options.IsQA, request.Platform ?? "").Result;
}
