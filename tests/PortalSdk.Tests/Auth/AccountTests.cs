using Velmorin.PortalSdk.Auth;
using Velmorin.PortalSdk.Net;
using Velmorin.PortalSdk.Tests.Support;

namespace Velmorin.PortalSdk.Tests.Auth;

/// <summary>What happens to the tokens when the portal refuses or can't be reached.</summary>
public sealed class AccountTests
{
    const string Device = "device-1";

    [Fact]
    public void A_refused_token_is_refreshed_once_for_all_who_wait() => FrameLoop.Run(async () =>
    {
        var test = await LoggedInGuest();
        test.Http.On("me", (401, ""), (200, TestSdk.GuestUser)).On("refresh", 200, TestSdk.NewPair);

        var sessions = await Task.WhenAll(test.Sdk.EnsureValidTokenAsync(default), test.Sdk.EnsureValidTokenAsync(default));

        Assert.All(sessions, session => Assert.Equal("new-token", session.accessToken));
        Assert.Equal(1, test.Http.Count("refresh"));
        Assert.Equal("new-refresh", StoredRefreshToken(test));
    });

    [Fact]
    public void A_failure_right_after_the_refresh_does_not_lose_the_new_token() => FrameLoop.Run(async () =>
    {
        var test = await LoggedInGuest();
        test.Http.On("me", (401, ""), (0, "")).On("refresh", 200, TestSdk.NewPair);

        await Assert.ThrowsAsync<QuilloraApiException>(() => test.Sdk.EnsureValidTokenAsync(default));

        Assert.Equal("new-refresh", StoredRefreshToken(test));
    });

    [Theory]
    [InlineData(500, "guest-refresh", 1)]
    [InlineData(0, "guest-refresh", 1)]
    [InlineData(400, "guest-refresh", 2)]
    [InlineData(401, "guest-refresh", 2)]
    public void Only_a_refused_refresh_token_leads_to_a_new_guest_login(int status, string token, int logins) =>
        FrameLoop.Run(async () =>
        {
            var test = await LoggedInGuest();
            test.Http.On("me", (401, ""), (200, TestSdk.GuestUser)).On("refresh", status);

            var check = test.Sdk.EnsureValidTokenAsync(default);
            if (logins == 1) await Assert.ThrowsAsync<QuilloraApiException>(() => check);
            else Assert.Equal("guest-token", (await check).accessToken);

            Assert.Equal(logins, test.Http.Count("guest_login"));
            Assert.Equal(token, StoredRefreshToken(test));
        });

    [Theory]
    [InlineData("me")]
    [InlineData("refresh")]
    public void An_answer_that_says_nothing_costs_no_login(string call) => FrameLoop.Run(async () =>
    {
        var test = await LoggedInGuest();
        test.Http.On("me", 401).On("refresh", 200, TestSdk.NewPair).On(call, 200);
        var before = test.Store.Values.ToArray();

        await Assert.ThrowsAnyAsync<Exception>(() => test.Sdk.EnsureValidTokenAsync(default));

        Assert.Equal(before, test.Store.Values);
    });

    [Fact]
    public void A_full_account_is_never_logged_in_again_silently() => FrameLoop.Run(async () =>
    {
        var test = new TestSdk();
        test.Http.On("me", (200, TestSdk.FullUser), (401, ""));
        await test.Sdk.PerformLoginWithTokenAsync("full-token", default);
        Assert.True(test.Sdk.IsEmailLogin);

        var order = new Purchase.PurchaseCreateRequest(499, "game", "t1", "", "gems");
        var error = await Assert.ThrowsAsync<InvalidOperationException>(
            () => test.Sdk.PurchaseCreateAsync(order, TimeSpan.FromMinutes(5), default));

        Assert.Equal("OpenID session expired. User must log in again.", error.Message);
        Assert.Null(test.Sdk.AccessToken);
        Assert.Empty(test.Browser.Opened);
        Assert.Equal(["quillora_is_guest"], test.Store.Values.Keys);
        Assert.True(new TestSdk(test.Store).Sdk.IsKnownFullAccount);
    });

    [Fact]
    public void A_guest_linked_elsewhere_counts_as_a_full_account() => FrameLoop.Run(async () =>
    {
        var test = await LoggedInGuest();
        test.Http.On("me", 401).On("refresh", 401).On("guest_login", 409);

        var error = await Assert.ThrowsAsync<QuilloraApiException>(() => test.Sdk.EnsureValidTokenAsync(default));

        Assert.Equal(409, error.StatusCode);
        Assert.Null(test.Sdk.AccessToken);
        var restarted = new TestSdk(test.Store).Sdk;
        Assert.True(restarted.IsKnownFullAccount);
        await Assert.ThrowsAsync<InvalidOperationException>(() => restarted.EnsureValidTokenAsync(default));
    });

    [Fact]
    public void A_linked_guest_is_not_linked_again() => FrameLoop.Run(async () =>
    {
        var test = new TestSdk();
        test.Http.On("me", 200, TestSdk.FullUser);
        await test.Sdk.PerformLoginWithTokenAsync("full-token", default);
        var ends = test.RecordEnds();

        var session = await test.Sdk.LinkGuestAsync(Device);

        Assert.Equal(("full-token", "f1"), (session!.accessToken, session.me!.id));
        Assert.Empty(test.Browser.Opened);
        Assert.Equal([(LoginKind.OpenIdLogin, true)], ends);
    });

    [Fact]
    public void After_a_logout_the_device_still_finds_its_guest() => FrameLoop.Run(async () =>
    {
        var test = await LoggedInGuest();
        test.Sdk.Logout();
        Assert.Equal((null, null), (test.Sdk.AccessToken, test.Sdk.QuilloraId));

        await test.Sdk.EnsureValidTokenAsync(default);

        Assert.Equal("g1", test.Sdk.QuilloraId);
        Assert.All(test.Http.Requests.Where(r => r.Url.Contains("guest_login")), r => Assert.Contains(Device, r.Url));
    });

    [Fact]
    public void Without_a_known_device_there_is_no_silent_login() => FrameLoop.Run(async () =>
    {
        var error = await Assert.ThrowsAsync<InvalidOperationException>(
            () => new TestSdk().Sdk.EnsureValidTokenAsync(default));
        Assert.StartsWith("Guest re-login required but DeviceId is unknown.", error.Message);
    });

    [Fact]
    public void A_failed_login_is_reported_once_with_the_rejected_fields() => FrameLoop.Run(async () =>
    {
        var test = new TestSdk();
        test.Http.On("guest_login", 422, """{"detail":[{"loc":["query",0],"msg":"too short","type":"x"},{"msg":"odd"}]}""");
        var ends = test.RecordEnds();

        var error = await Assert.ThrowsAsync<QuilloraApiException>(() => test.Sdk.LoginGuestAsync(Device));

        Assert.Equal("[AuthApiClient.GuestLogin] code 422. Error: refused. Details: too short, odd", error.Message);
        Assert.Equal(2, error.ValidationError!.detail!.Count);
        Assert.Equal([(LoginKind.GuestLogin, false)], ends);
    });

    [Fact]
    public void An_answer_without_id_or_refresh_token_keeps_what_is_stored() => FrameLoop.Run(async () =>
    {
        var test = await LoggedInGuest();
        test.Http.On("guest_login", 200, """{"access_token":"later-token","unknown":1}""");
        var ends = test.RecordEnds();

        Assert.Null(await test.Sdk.LoginGuestAsync(Device));

        Assert.Equal([(LoginKind.GuestLogin, false)], ends);
        Assert.Equal(("later-token", "guest-refresh"), (test.Sdk.AccessToken, StoredRefreshToken(test)));
        Assert.Equal("g1", test.Store.GetString("quillora_guest_id"));
    });

    [Fact]
    public void The_test_screen_logs_players_and_no_secrets() => FrameLoop.Run(async () =>
    {
        var test = new TestSdk(popup: new HostingPage(_ => """{"type":"auth_result","auth_code":"code-1"}"""));
        test.Http.On("guest_login", 200, TestSdk.Guest).On("token", 200, TestSdk.NewPair)
            .On("me", (200, TestSdk.GuestUser), (200, TestSdk.GuestUser), (200, TestSdk.FullUser));
        var screen = new AuthDiagnosticsComponent(TestSdk.Config("http://portal.test"), "Editor", test.Machine);

        await screen.LinkGuest();
        test.Http.On("guest_login", 500);
        await screen.LoginGuest();
        screen.LogUrls();

        Assert.Contains("Information: [TEST] Linked Me id=f1", test.Log.Lines);
        Assert.Contains(test.Log.Lines, line => line.StartsWith("Error: [TEST] Failed"));
        Assert.Contains("Information: UserInfoUrl: http://portal.test/api/v1/users/me", test.Log.Lines);
        Assert.DoesNotContain(test.Log.Lines, line => line.Contains("guest-token") || line.Contains("new-token"));
    });

    static async Task<TestSdk> LoggedInGuest()
    {
        var test = new TestSdk();
        test.Http.On("guest_login", 200, TestSdk.Guest).On("me", 200, TestSdk.GuestUser);
        await test.Sdk.LoginGuestAsync(Device);
        return test;
    }

    static string? StoredRefreshToken(TestSdk test) =>
        new PrefsAuthStorage(test.Store, test.Machine.Device, "salt", test.Log).LoadRefreshToken();
}
