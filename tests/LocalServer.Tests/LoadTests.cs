namespace Velmorin.LocalServer.Tests;

public sealed class LoadTests : IDisposable
{
    readonly TestServer test = new(options => options with { IsQA = false });

    public void Dispose() => test.Dispose();

    [Fact]
    public async Task Every_region_answers_through_a_socket_and_lists_its_own_servers()
    {
        await test.Server.ListenAsync(forGames: true);
        using var http = new HttpClient();

        foreach (var (region, path) in ServerRegion.All.SelectMany(region => region.BasePaths.Select(path => (region, path))))
        {
            Assert.Equal(ServerMeta.Version, await http.GetStringAsync(test.Server.Url + path + ServerPaths.Ping));
            var names = RulesJson.Read<List<string>>(await http.GetStringAsync(test.Server.Url + path + ServerPaths.Servers))!;
            Assert.NotEmpty(names);
            Assert.All(names, name => Assert.StartsWith(region.Prefix + "-", name));
        }
        Assert.Equal(HttpStatusCode.NotFound, (await http.GetAsync(test.Server.Url + "/moon/api/" + ServerPaths.Ping)).StatusCode);
        Assert.Empty(new ScriptedPlayer(test.Server, "device", http: http).Load().Run(new ChangeNameProfileCommand { NewName = "Mira" }).Drift());
    }

    [Fact]
    public void A_device_has_one_profile_on_each_server_and_none_may_cheat()
    {
        var player = test.NewPlayer("AME-1");

        Assert.False(player.Profile.Profile.IsQA);
        Assert.Equal(test.Now.ToISOFormat(), player.Profile.Profile.AccountCreatedTime);
        Assert.Equal(player.Profile._id, test.Again(player).Profile._id);
        Assert.NotEqual(player.Profile._id, new ScriptedPlayer(test.Server, player.LoginId, "AME-2").Load().Profile._id);
    }

    [Fact]
    public void A_portal_account_brings_its_profile_to_another_device_but_only_with_its_token()
    {
        var (owner, other) = (test.NewPlayer(), test.NewPlayer());
        var (account, tokens) = test.Server.Portal.LogInGuest(owner.LoginId)!.Value;
        var othersToken = test.Server.Portal.LogInGuest(other.LoginId)!.Value.Tokens.AccessToken;
        List<string> ids = [other.LoginId, LoginHelper.StringToGuid(account.Id).ToString()];

        Assert.Equal(HttpStatusCode.BadRequest, Load(Request(ids, account.Id)).Status);
        Assert.Equal(HttpStatusCode.BadRequest, Load(Request(ids, account.Id), (ServerHeaders.PortalToken, othersToken)).Status);
        Assert.NotEqual(owner.Profile._id, Id(Load(Request([ids[1]]))));
        Assert.Equal(owner.Profile._id, Id(Load(Request(ids, account.Id), (ServerHeaders.PortalToken, tokens.AccessToken))));
        Assert.Equal(other.Profile._id, test.Again(other).Profile._id);

        static Guid Id(ServerAnswer answer) => answer.Read<VelmorinGameProfile>()._id;
    }

    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    public void A_device_that_has_lost_everything_is_led_to_a_player_who_lives_alone(int players)
    {
        var owner = test.NewPlayer("AME-1");
        for (var i = 1; i < players; i++) test.NewPlayer("AME-1");

        var home = test.Server.Feature<ProfileLoad>().LeadToOnlyPlayer("new device");

        var isFound = players == 1;
        Assert.Equal(isFound ? "AME-1" : null, home);
        Assert.Equal(isFound, new ScriptedPlayer(test.Server, "new device", "AME-1").Load().Profile._id == owner.Profile._id);
        Assert.Equal(!isFound, test.Again(owner).Profile._id == owner.Profile._id);
    }

    [Fact]
    public void A_device_that_has_lost_its_settings_hears_on_which_server_its_player_has_played_last()
    {
        var (player, logins) = (test.NewPlayer("AME-2"), test.Server.Feature<ProfileLoad>());
        test.NewPlayer("AME-1");

        Assert.Equal("AME-2", logins.LeadToOnlyPlayer(player.LoginId));
        Assert.Equal(player.Profile._id, test.Again(player).Profile._id);
        test.Clock.Advance(TimeSpan.FromHours(1));
        new ScriptedPlayer(test.Server, player.LoginId, "EUR-1").Load();
        Assert.Equal("EUR-1", logins.LeadToOnlyPlayer(player.LoginId));
        test.Clock.Advance(TimeSpan.FromHours(1));
        test.Again(player).Run(new ChangeNameProfileCommand { NewName = "Mira" });
        Assert.Equal("AME-2", logins.LeadToOnlyPlayer(player.LoginId));
    }

    [Fact]
    public void A_load_that_can_not_be_served_says_why_and_leaves_the_session()
    {
        var player = test.NewPlayer();
        var request = Request([player.LoginId]);

        Assert.Contains(ServerErrors.UpdateVersion, Load(request with { ClientConfigHash = "other" }).Text);
        Assert.Contains(ServerErrors.UpdateVersion, Load(request, (ServerHeaders.Version, "1.0.0")).Text);
        Assert.Contains(ServerErrors.WrongRegion, Load(request, (ServerHeaders.ServerName, "AME-1")).Text);
        Assert.Equal(HttpStatusCode.BadRequest, Load(request, (ServerHeaders.Version, "new")).Status);
        Assert.Equal(HttpStatusCode.BadRequest, Load(Request([])).Status);
        Assert.Equal(HttpStatusCode.BadRequest, Load("{}").Status);
        player.Run();

        test.Server.Switches.Maintenance = true;
        Assert.Contains(ServerErrors.Maintenance, Load(request).Text);
        Assert.Contains(ServerErrors.Maintenance, player.SendBatch().Text);
    }

    [Theory]
    [InlineData("/api/v2/auth/velmorin/guest_login?device_id=1", HttpStatusCode.Forbidden)]
    [InlineData("/%41PI/v2/auth/velmorin/guest_login?device_id=1", HttpStatusCode.Forbidden)]
    [InlineData("/eu/api/ServerMeta/servers", HttpStatusCode.Forbidden)]
    [InlineData("/privacy-policy", HttpStatusCode.OK)]
    public async Task Another_site_may_lead_to_a_page_but_call_nothing(string path, HttpStatusCode status)
    {
        using var http = new HttpClient(test.Server.CreateHandler()) { DefaultRequestHeaders = { { "Sec-Fetch-Site", "cross-site" } } };

        Assert.Equal(status, (await http.GetAsync(test.Server.Url + path)).StatusCode);
    }

    [Theory]
    [InlineData("/eu/api/ServerMeta/servers", HttpStatusCode.Forbidden)]
    [InlineData("/api/v2/auth/velmorin/guest_login?device_id=1", HttpStatusCode.Forbidden)]
    [InlineData("/nothing", HttpStatusCode.Forbidden)]
    [InlineData("/privacy-policy", HttpStatusCode.OK)]
    public async Task The_port_of_the_games_own_server_has_only_the_portals_pages(string path, HttpStatusCode status)
    {
        await test.Server.ListenAsync();
        using var http = new HttpClient();

        Assert.Equal(status, (await http.GetAsync(test.Server.Url + path)).StatusCode);
    }

    [Theory]
    [InlineData("quillora://game/x", HttpStatusCode.Redirect)]
    [InlineData("quillora://ü/x", HttpStatusCode.BadRequest)]
    public async Task A_way_back_must_fit_into_a_header(string address, HttpStatusCode status)
    {
        using var http = new HttpClient(test.Server.CreateHandler());

        var answer = await http.PostAsync($"{test.Server.Url}/login?code_challenge=c&redirect_url={Uri.EscapeDataString(address)}",
            new FormUrlEncodedContent([new("name", "Mira")]));

        Assert.Equal(status, answer.StatusCode);
    }

    static LoadProfileV2RequestDTO Request(List<string> ids, string portalUser = "") =>
        new(ids, TestServer.Sheets.GetConfigsHash(), portalUser, portalUser, 0, "ANDROID_Quillora", new Dictionary<string, string>());

    ServerAnswer Load(object request, params (string, string)[] headers) =>
        new ScriptedPlayer(test.Server, "").Send(HttpMethod.Post, ServerPaths.Load, request, headers);
}
