namespace Velmorin.Playthrough;

/// <summary>Whatever goes wrong ends well or with a clear message, and what was confirmed is still there afterwards.</summary>
public class FailureTests : ShellTest
{
    /// <param name="OverlayKey">Null where the player notices nothing.</param>
    sealed record Trouble(Action<FailureTests> Cause, string? OverlayKey);

    static readonly Dictionary<string, Trouble> inPlay = new()
    {
        ["server dies in a batch"] = new(game => game.Server.Switches.DieInNextBatch(), "#network_error"),
        ["server never answers"] = new(game => game.Network.Delay = TimeSpan.FromHours(1), "#network_error"),
        ["server is slow"] = new(game => game.Network.Delay = TimeSpan.FromSeconds(20), null),
        ["primary address is dead"] = new(game => game.Network.Refuse("/eu/api/command", 503), null),
        ["answer is lost"] = new(game => game.Server.Switches.LoseNextBatchAnswer(), null),
        ["wrong hash"] = new(game => game.Profile.Resources.Resources["gems"] = 77_777, "#server_error"),
        ["inconsistent, without a profile"] = new(game => game.Server.Switches.RefuseNextBatch(ServerErrors.InconsistentData), "#server_error"),
        ["loaded elsewhere"] = new(game => new ScriptedPlayer(game.Server, game.LoginId).Load(), "#session_expired_error"),
        ["maintenance"] = new(game => game.Server.Switches.Maintenance = true, "#maintenance_error"),
        ["refused without a marker"] = new(game => game.Server.Switches.RefuseNextBatch("no"), "#network_error"),
        ["clock is ahead"] = new(game => game.Player.Execute(new ChangeNameProfileCommand { NewName = "Early", ClientUtcDateTime = "2027-01-01 00:00:00" }), "#clock_error"),
        ["clock is set back"] = new(game => game.Time.AdjustTime(game.Time.GetUtcNow().AddHours(-5)), null),
        ["a night's sleep"] = new(game => game.Sleep(TimeSpan.FromHours(9)), null),
    };

    public static TheoryData<string> Troubles => [.. inPlay.Keys];

    [Theory]
    [MemberData(nameof(Troubles))]
    public void While_playing(string name)
    {
        var trouble = inPlay[name];
        Start(profile => profile.Profile.PlayerRank = 5);
        Host.Run(() => Player.ExecuteAndWait(Rename("Confirmed")));
        if (trouble.OverlayKey is not null) ExpectError("");

        trouble.Cause(this);
        // It would pay twice if it ran twice, and is refused when its time is wrong.
        Execute(new ProfileClaimDailyRewardCommand());
        var sent = Player.ExecuteAndWait(Rename("Later"));
        Host.FrameTime = 0.1;
        Until(() => sent.IsCompleted, 300);
        (Network.Delay, Network.Intercept, Server.Switches.Down, Server.Switches.Maintenance) = (TimeSpan.Zero, null, false, false);

        if (trouble.OverlayKey is { } key)
        {
            AssertOverlay(key);
            Assert.Equal(key != "#session_expired_error", Sees("NetworkErrorWindow/supportButton"));
            ReloadByOverlay();
        }
        Assert.Equal(trouble.OverlayKey is null ? "Later" : "Confirmed", StoredName);
        if (name == "wrong hash") Assert.Contains(LogLines, line => line.Contains("JSON DIFF:") && line.Contains("/Resources/gems: "));
        Execute(Rename("Plays on"));
    }

    [Fact]
    public void A_full_disk_is_named_and_the_game_waits_for_room()
    {
        Start();
        Network.Refuse("/eu/api/command", 507);
        var sent = Player.ExecuteAndWait(Rename("Patient"));
        Until(() => Overlay.Active, 300);
        Assert.Contains(ServerFolder, Overlay.Text);
        Wait(300);
        Network.Intercept = null;
        Until(() => !Overlay.Active, 300);
        Until(() => sent.IsCompletedSuccessfully);
        Assert.Equal("Patient", StoredName);
    }

    [Fact]
    public void Without_a_browser_a_message_names_only_addresses_that_hold_no_secret()
    {
        ExpectError("No browser opened.");
        Launch();
        Host.Browser.IsMissing = true;
        // The page of a sign-in knows who comes.
        Tap("LoadingScreenUIWindow/emailLoginGameButton");
        Until(() => TopWindow is InfoWindow);
        Assert.Equal("", Game.Host.Clipboard);
        Press(Key.Escape);

        Tap("LoadingScreenUIWindow/supportButton");
        Until(() => TopWindow is InfoWindow);
        Assert.Contains("/hc/requests/new", Game.Host.Clipboard);
        Assert.Contains(Game.Host.Clipboard!, Text("InfoWindow/info").ReplaceLineEndings(""));
    }

    [Theory]
    [InlineData("[MaintenanceError] [UpdateVersionError]", "#update_version_error")]
    [InlineData("[MaintenanceError]", "#maintenance_error")]
    [InlineData("[SteamAuthError]", "#steam_auth_error")]
    [InlineData("[WrongRegionError]", "#wrong_region_error")]
    [InlineData("", "#profile_load_error")]
    public void A_refused_load(string answer, string key)
    {
        Network.Refuse(ServerPaths.Load, 400, answer);
        ExpectError("Profile is null", "has been shown", "HTTP4xx");
        Start();
        AssertOverlay(key);
        Assert.DoesNotContain(LogLines, line => line.Contains(LoginId));
        Network.Intercept = null;
        ReloadByOverlay();
    }

    [Fact]
    public void Enter_answers_the_overlay_and_no_key_reaches_the_window_behind_it()
    {
        Start();
        var heard = 0;
        foreach (var action in new[] { TwoButtonsWindow.ConfirmInputAction, WindowContainer.CloseAction })
            Game.Input.Action(action).Performed += (_, _) => heard++;
        Overlay.Show("#network_error", isErrorLogType: false);
        var loader = Entry.Loader;
        Host.Press(Key.Enter);
        Assert.False(Game.Input.WentDown(Key.Enter));
        Press(Key.Escape);
        Settle();
        Assert.Same(loader, Entry.Loader);

        Reload(() => Host.Press(Key.Enter));
        Assert.Equal(0, heard);
        Press(Key.Enter);
        Until(() => Entry.Loader.IsGameStarted);
    }

    [Theory]
    [InlineData("dead", "#no_internet_error")]
    [InlineData("mute", "#no_internet_error")]
    [InlineData("no server list", "#no_internet_error")]
    [InlineData("old client", "#update_version_error")]
    public void Before_the_loading_screen(string trouble, string key)
    {
        var device = Device;
        Server.Switches.Down = trouble == "dead";
        if (trouble == "mute") Network.Delay = TimeSpan.FromHours(1);
        if (trouble == "no server list") Network.Refuse(ServerPaths.Servers, 200, "<html>");
        if (trouble == "old client") Device = device with { Version = "0.1.0" };
        ExpectError("");
        Launch();
        AssertOverlay(key);
        Assert.False(IsShown<LoadingScreenUIWindow>());

        if (trouble == "old client") return;
        (Server.Switches.Down, Network.Delay, Network.Intercept) = (false, TimeSpan.Zero, null);
        ReloadByOverlay();
    }

    [Fact]
    public void Without_the_server_list_of_the_best_region_the_player_chooses_in_another()
    {
        Network.Refuse("/eu/api/" + ServerPaths.Servers, status: 0);
        ExpectError("[Request error]");
        Launch();
        Settle();
        Tap("ChangeServerWindow/elements/AME-2");
        SetSail();
        Assert.Equal("AME-2", Profile.ServerName);
    }

    [Fact]
    public void A_cheater_gets_no_further()
    {
        ExpectError("has been shown");
        Start(profile => profile.Profile.IsCheater = true);
        AssertOverlay("#cheater_error");
        Assert.False(Entry.Loader.IsGameStarted);
    }

    [Theory]
    [InlineData(LoadingStep.TitleShown, "#server_error")]
    [InlineData(LoadingStep.Preload, "#profile_load_error")]
    public void A_feature_that_fails_while_loading(LoadingStep step, string key)
    {
        Services = services => services.OnLoading<Game>(step, new Action<Game>(_ => throw new InvalidOperationException("broken feature")));
        ExpectError("broken feature", "has been shown");
        Launch();
        if (!Overlay.Active) SetSail();
        AssertOverlay(key);
    }

    [Fact]
    public void A_clock_that_was_set_back_between_two_starts_stops_nothing()
    {
        Start();
        Wait(1);
        Execute(new ProfileClaimDailyRewardCommand());
        var last = Player.Now;
        Sync();
        Kill();
        Time.AdjustTime(Time.GetUtcNow().AddDays(-3));
        Launch();
        SetSail();
        Wait(10);
        Assert.InRange((Player.Now - last).TotalSeconds, 9, 13);
        Execute(Rename("Wren"));
    }

    [Fact]
    public void Events_run_on_after_the_clock_was_set_back()
    {
        Start(Sample.FirstHour);
        Restart(away: TimeSpan.FromDays(30));
        var running = Running();

        Sync();
        Kill();
        Time.AdjustTime(Time.GetUtcNow().AddDays(-30));
        Launch();
        SetSail();

        Assert.Equal(running, Running());
        Assert.True(running.Count > 1);

        List<Guid> Running() => [.. Get<ServerActivities>().List.Running.Select(run => run.Guid)];
    }

    [Theory]
    [InlineData(ServersHealthChecker.PlayerPrefsKey, "{ not json")]
    [InlineData(ServersHealthChecker.PlayerPrefsKey, """{"Servers":[{}]}""")]
    [InlineData(LocalServerInfoStorage.PlayerPrefsKeyName, "{ not json")]
    [InlineData(LocalServerInfoStorage.PlayerPrefsKeyName, """{"servers":[],"lastSelectedRegion":"Mars","lastSelectedServer":"MAR-1"}""")]
    [InlineData(StoredIdentity.LoginIdKey, "no id")]
    [InlineData("QuilloraAccessTokenV3", "no token")]
    public void A_stored_value_that_is_damaged(string key, string value)
    {
        Start();
        var id = Profile._id;
        if (key == LocalServerInfoStorage.PlayerPrefsKeyName && value.Contains("not json")) ExpectError("JsonException");
        Store.SetString(key, value);
        Restart();
        Assert.Equal(id, Profile._id);
    }
}
