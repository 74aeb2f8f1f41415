using System.Text;

namespace Velmorin.Playthrough;

public class LoadingTests : ShellTest
{
    const string Title = "LoadingScreenUIWindow/";

    [Fact]
    public void Features_take_their_steps_in_order_with_one_of_each_service()
    {
        var steps = new List<(LoadingStep, bool)>();
        Services = services =>
        {
            foreach (var step in Enum.GetValues<LoadingStep>().Reverse()) services.OnLoading<Player>(step, player => steps.Add((step, player.IsLoaded)));
        };
        Start();

        Assert.Equal(Enum.GetValues<LoadingStep>().Select(step => (step, step != LoadingStep.TitleShown)), steps);
        Assert.Same(Player, Get<Lazy<Player>>().Value);
        Assert.Same(Player.Rules.FellowModule, Get<FellowModule>());
        Assert.Contains(Get<Constants>(), Get<IEnumerable<IConfigDataProvider>>());
    }

    [Fact]
    public void Every_window_finds_the_services_that_it_asks_for()
    {
        Start();
        var missing =
            from window in typeof(Feature).Assembly.GetTypes()
            where window.IsSubclassOf(typeof(UIWindowBase)) && !window.IsAbstract && !window.IsGenericType
            from parameter in window.GetConstructors().SelectMany(constructor => constructor.GetParameters())
            where !parameter.IsOptional && Entry.Loader.Scope!.GetService(parameter.ParameterType) is null
            select $"{window.Name} needs {parameter.ParameterType.Name}";
        Assert.Empty(missing);
    }

    [Fact]
    public void A_first_start_logs_in_a_guest_and_later_ones_prove_who_it_is_without_a_browser()
    {
        Launch();
        Assert.False(Sees(Title + "loadingGameBar/redeemRow"));
        Press(Key.Enter);
        Until(() => Entry.Loader.IsGameStarted);
        var (id, redeem) = (Profile._id, Profile.PlayerRedeem);
        Restart(away: TimeSpan.FromDays(400));

        var loads = CallsTo(ServerPaths.Load).ConvertAll(Body<LoadProfileV2RequestDTO>);
        Assert.Equal([LoginId], loads[0].LoginIds);
        Assert.Equal([LoginId, LoginHelper.StringToGuid(loads[0].AuthId).ToString()], loads[1].LoginIds);
        Assert.All(CallsTo(ServerPaths.Load), call => Assert.Contains((ServerHeaders.UserId, ""), call.Headers));
        Assert.Equal(id, Profile._id);
        Assert.Empty(Host.Browser.Opened);
        Assert.Single(Sent<LinkEmailProfileCommand>());
        var token = Get<QuilloraBootstrap>().AccessToken;
        Assert.DoesNotContain(token, Store.GetString("QuilloraAccessTokenV3"));
        Assert.DoesNotContain(LogLines, line => line.Contains(token) || line.Contains(LoginId));

        Reload();
        Tap(Title + "loadingGameBar/redeemRow/copyIdBtn");
        Tap(Title + "supportButton");
        Assert.Equal(redeem, Host.Clipboard);
        Assert.Contains($"={id}&", Assert.Single(Host.Browser.Opened));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_player_of_an_earlier_version_is_found_by_a_secret_login_and_no_more_by_the_old_one(bool hasLostSettings)
    {
        Start(profile => profile.Profile.PlayerName = "Wren");
        Kill();
        var old = LoginId;
        Device = Device with { Secret = "of the data folder" };
        if (hasLostSettings)
        {
            Store = new MemoryStore();
        }
        else
        {
            // The folder was moved twice, and each time the first start was killed before the server heard of it.
            foreach (var place in new[] { "elsewhere", "at last" })
            {
                Device = Device with { Id = place };
                Identity().RenewLoginId();
            }
        }

        Server.Feature<ProfileLoad>().RenewLogin(Identity().RenewLoginId(), LoginId);
        Launch();
        SetSail();

        Assert.Equal("Wren", Profile.Profile.PlayerName);
        Assert.NotEqual(Profile._id, new ScriptedPlayer(Server, old).Load().Profile._id);
        Store = new MemoryStore();
        Restart();
        Assert.Equal("Wren", Profile.Profile.PlayerName);

        StoredIdentity Identity() => new(new PlayerPrefsWrapper(Store), Device);
    }

    [Fact]
    public void Without_the_portal_the_device_still_finds_its_profile()
    {
        Start(profile => profile.Profile.PlayerName = "Wren");
        Network.Refuse("/api/v", status: 0);
        ExpectError("[Quillora] Exception");
        Restart();
        Assert.Equal("Wren", Profile.Profile.PlayerName);
        Assert.Empty(Host.Browser.Opened);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Without_the_portal_nobody_gets_the_town_that_they_had_here_as_a_guest(bool hasPlayedSince)
    {
        Start();
        var town = Profile._id;
        Reload();
        SignIn("/link-guest");
        Network.Refuse("/api/v", status: 0);
        SetSail();
        Assert.Equal(town, Profile._id);
        Network.Intercept = null;
        Kill();
        (Store, Device) = (new MemoryStore(), Device with { Id = "second" });
        Launch();
        SetSail();
        Assert.NotEqual(town, Profile._id);
        Reload();
        SignIn("/login");
        if (hasPlayedSince)
        {
            SetSail();
            Kill();
            Launch();
        }

        Network.Refuse("/api/v", status: 0);
        ExpectError("[Quillora] Exception", "another player than the account", "Profile is null", "has been shown");
        SetSail();
        AssertOverlay("#profile_load_error");

        Network.Intercept = null;
        ReloadByOverlay();
        Assert.Equal(town, Profile._id);

        void SignIn(string page)
        {
            Tap(Title + "emailLoginGameButton");
            PortalVisitor.Submit(Server, PortalVisitor.Open(Host.Browser.Opened[^1]).Replace("/link-guest", page), ("name", "Mira"));
            UntilBrowserIsBack(() => !Sees(Title + "emailLoginGameButton"));
        }
    }

    [Fact]
    public void Who_has_an_account_at_home_plays_on_a_friends_server_without_one_and_comes_back()
    {
        Start();
        var town = Profile._id;
        Reload();
        Tap(Title + "emailLoginGameButton");
        PortalVisitor.Submit(Server, Host.Browser.Opened[^1], ("name", "Mira"));
        UntilBrowserIsBack(() => !Sees(Title + "emailLoginGameButton"));
        SetSail();

        using var friends = new GameServer(ServerOptions);
        var home = Server;
        ExpectError("User closed the external browser");
        Server = friends;
        SailWithoutSigningIn();
        Server = home;
        Time.Advance(TimeSpan.FromHours(2));
        SailWithoutSigningIn();
        Assert.Equal(town, Profile._id);

        // A friend's login page may answer nobody but the friend.
        void SailWithoutSigningIn()
        {
            Kill();
            Launch();
            Tap(Title + "startGameButton");
            Until(() => Host.Browser.Opened.Count > 0);
            Game.Input.WindowFocused(false);
            Settle();
            Game.Input.WindowFocused(true);
            Until(() => Entry.Loader.IsGameStarted || Overlay.Active, 200);
            Assert.True(Entry.Loader.IsGameStarted, Overlay.Text);
        }
    }

    [Fact]
    public void A_guest_signs_in_and_stays_the_same_player()
    {
        Start();
        var id = Profile._id;
        Reload();
        Tap(Title + "emailLoginGameButton");
        PortalVisitor.Submit(Server, Assert.Single(Host.Browser.Opened), ("name", "Mira"));
        UntilBrowserIsBack(() => !Sees(Title + "emailLoginGameButton"));
        Kill();
        Launch();
        Assert.False(Sees(Title + "emailLoginGameButton"));
        SetSail();
        Assert.Equal(id, Profile._id);

        Restart(away: TimeSpan.FromHours(2));
        Reload();
        Assert.False(Sees(Title + "emailLoginGameButton"));
        Assert.Empty(Host.Browser.Opened);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_glance_at_the_game_does_not_keep_a_page_from_signing_in(bool hasOpenedAnother)
    {
        ExpectError("User closed the external browser");
        Launch();
        Settle();
        Tap(Title + "emailLoginGameButton");
        Game.Input.WindowFocused(false);
        Settle();
        Game.Input.WindowFocused(true);
        Wait(1);
        if (hasOpenedAnother) Tap(Title + "emailLoginGameButton");

        PortalVisitor.Submit(Server, Host.Browser.Opened[0], ("name", "Mira"));

        UntilBrowserIsBack(() => !Sees(Title + "emailLoginGameButton"));
        Assert.True(Get<QuilloraBootstrap>().Sdk.IsEmailLogin);
    }

    [Fact]
    public void A_full_account_whose_folder_was_moved_signs_in_again_and_pays()
    {
        Start();
        var id = Profile._id;
        Reload();
        SignIn();
        SetSail();
        Kill();

        Device = Device with { Id = "moved" };
        Launch();
        Settle();
        SignIn();
        SetSail();

        Assert.Equal((id, true), (Profile._id, Get<QuilloraBootstrap>().Sdk.IsEmailLogin));
        Assert.NotNull(Host.Run(() => Get<QuilloraBootstrap>().Sdk.EnsureValidTokenAsync(default)));
        Reload();
        Assert.False(Sees(Title + "emailLoginGameButton"));

        void SignIn()
        {
            Tap(Title + "emailLoginGameButton");
            PortalVisitor.Submit(Server, Host.Browser.Opened[^1], ("name", "Mira"));
            UntilBrowserIsBack(() => !Sees(Title + "emailLoginGameButton"));
        }
    }

    [Fact]
    public void The_steps_of_the_start_are_reported_once_on_a_device_and_those_of_tutorials_always()
    {
        Launch();
        Settle();
        Kill();
        Launch();
        SetSail();
        Restart();
        for (var i = 0; i < 2; i++) Get<IAnalyticsService>().SendTutorialEvent("5000", LoginId, "", "", "", "", "", "", "", "", "");
        Settle();
        var steps = CallsTo(ServerPaths.TutorialAnalytics).Select(call => int.Parse(Body<TutorialRequestDTO>(call).funnelNum));
        Assert.Equal([10, 13, 15, 30, 33, 40, 42, 45, 99, 5000, 5000], steps.Where(step => step is < 100 or 5000).Order());
    }

    [Fact]
    public void Each_server_has_a_profile_of_its_own_and_a_look_at_another_region_changes_nothing()
    {
        Start(profile => profile.Profile.PlayerName = "Wren");
        Choose("America", "AME-1");
        Assert.Equal(("AME-1 America", EServerAvailabilityState.Loaded), ServerLine());
        SetSail();
        Assert.Equal(("AME-1", ""), (Profile.ServerName, Profile.Profile.PlayerName));

        Choose(PlayerServersList.MyServers, "EUR-1");
        Assert.Equal(("EUR-1 Europe", EServerAvailabilityState.Good), ServerLine());
        Tap(Title + "changeServerButton");
        Assert.Contains("Wren", Text("ChangeServerWindow/elements/EUR-1"));
        Tap("ChangeServerWindow/changeRegionButtons/America");
        Assert.Equal(["AME-2", "AME-1"], All<ChangeServerWindowElement>().Select(card => card.Name));
        Press(Key.Escape);
        SetSail();
        Assert.Equal("Wren", Profile.Profile.PlayerName);

        void Choose(string region, string server)
        {
            Reload();
            Tap(Title + "changeServerButton");
            Tap("ChangeServerWindow/changeRegionButtons/" + region);
            Tap("ChangeServerWindow/elements/" + server);
        }

        (string, EServerAvailabilityState) ServerLine() => (Text(Title + "changeServerButton"), All<ServerNameView>(Title + "changeServerButton")[0].State);
    }

    [Fact]
    public void A_region_that_does_not_answer_shows_as_closed()
    {
        Start();
        Network.Refuse(ServerPaths.Servers, 503);
        ExpectError("[Request error]");
        Reload();
        Assert.Equal(EServerAvailabilityState.Maintenance, All<ServerNameView>()[0].State);
    }

    [Fact]
    public void The_offer_wall_hears_of_a_player_once()
    {
        Launch();
        Network.Intercept = call => call.Address.Contains("offerwall") ? TestNetwork.Reply(200) : null;
        Dictionary<string, string> half = new() { ["redeem"] = "r" }, whole = new(half) { ["offerid"] = "o" };
        foreach (var query in new[] { half, whole, whole }) Host.Run(() => Get<QuilloraBootstrap>().CheckQueryParams(query));
        Assert.Equal("""{"redeem":"r","offer_id":"o"}""", Encoding.UTF8.GetString(Assert.Single(CallsTo("/api/offerwall/complete")).Body!));
    }

    [Fact]
    public void The_support_code_shows_who_plays_for_five_seconds()
    {
        Launch();
        ExpectError("Send event to bugtracker");
        var code = Get<ClientSettings>().SupportCode;
        TapCorners(code[..4]);
        Wait(1);
        TapCorners(code[4..]);
        Assert.False(Sees("supportOverlay"));

        TapCorners([code[0], .. code]);
        Assert.Contains("| Id: NO", Text("supportOverlay"));
        Wait(5.1);
        Assert.False(Sees("supportOverlay"));

        void TapCorners(int[] corners) => Array.ForEach(corners, corner => Host.Tap(new Vector2(corner is 1 or 7 ? 959 : 960, corner < 5 ? 541 : 540)));
    }

    static T Body<T>(HttpCall call) => RulesJson.Read<T>(Encoding.UTF8.GetString(call.Body!))!;
}
