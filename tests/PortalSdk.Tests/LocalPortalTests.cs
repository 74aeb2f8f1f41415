using System.Text.Json;
using Velmorin.LocalServer;
using Velmorin.LocalServer.Portal;
using Velmorin.PortalSdk.Config;
using Velmorin.PortalSdk.Net;
using Velmorin.PortalSdk.Platform;
using Velmorin.PortalSdk.Purchase;
using Velmorin.PortalSdk.Tests.Support;

namespace Velmorin.PortalSdk.Tests;

/// <summary>The SDK with the game's settings against the portal itself: real requests, pages and way back.</summary>
public sealed class LocalPortalTests : IDisposable
{
    static readonly TimeSpan minute = TimeSpan.FromMinutes(1);

    readonly DirectoryInfo folder = Directory.CreateTempSubdirectory("portal");
    readonly ManualClock portalClock = new();
    readonly PageVisitor player = new();

    public void Dispose() => folder.Delete(true);

    [Fact]
    public void A_guest_becomes_a_full_account_and_stays_the_same_player() => FrameLoop.Run(async () =>
    {
        using var portal = await StartPortal();
        var sdk = Connect(portal);
        var guestId = await sdk.LoginGuestAsync("device-1");
        Assert.Equal(guestId, await Connect(portal).LoginGuestAsync("device-1"));

        player.Entry = ("name", "Mira & <Tom>");
        var session = await sdk.LinkGuestAsync("device-1");

        Assert.Equal((guestId, false), (session!.me!.id, session.me.is_guest));
        Assert.Contains("You can go back to the game", await player.Visit);
        var refused = await Assert.ThrowsAsync<QuilloraApiException>(() => Connect(portal).LoginGuestAsync("device-1"));
        Assert.Equal(409, refused.StatusCode);

        // The same account, from another device.
        var elsewhere = await Connect(portal).LoginOpenIdAsync();
        Assert.Equal(guestId, elsewhere!.me!.id);
    });

    [Fact]
    public void An_expired_token_is_replaced_and_its_refresh_token_is_spent() => FrameLoop.Run(async () =>
    {
        using var portal = await StartPortal();
        player.Entry = ("name", "Mira");
        var store = new MemoryStore();
        var sdk = Connect(portal, store);
        var old = (await sdk.LoginOpenIdAsync())!.accessToken;
        var copy = new MemoryStore();
        foreach (var (key, value) in store.Values) copy.Values[key] = value;

        await portalClock.Pass(TimeSpan.FromHours(2));
        var session = await sdk.EnsureValidTokenAsync(default);

        Assert.NotEqual(old, session.accessToken);
        Assert.True(sdk.IsEmailLogin);
        var expired = await Assert.ThrowsAsync<InvalidOperationException>(
            () => Connect(portal, copy).EnsureValidTokenAsync(default));
        Assert.Equal("OpenID session expired. User must log in again.", expired.Message);
    });

    [Theory]
    [InlineData("pay", true)]
    [InlineData("cancel", false)]
    public void A_payment_is_stored_with_its_owner(string decision, bool isPaid) => FrameLoop.Run(async () =>
    {
        using var portal = await StartPortal();
        var sdk = Connect(portal);
        var playerId = await sdk.LoginGuestAsync("device-1");
        await sdk.LoginGuestAsync("device-2");
        await sdk.LoginGuestAsync("device-1");

        player.Entry = ("decision", decision);
        var order = new PurchaseCreateRequest(499, "velmorin", "4.99_quillora_gems_1", "", "300 gems");
        var result = await sdk.PurchaseCreateAsync(order, minute, default);

        Assert.Equal((isPaid, order.transaction_id), (result!.success, result.transaction_id));
        var paid = portal.Portal.PaidPayments(playerId!);
        Assert.Equal(isPaid ? [(result.payment_id, 499)] : [], paid.Select(p => (p.Id, p.Coins)));
        Assert.Empty(portal.Portal.PaidPayments(portal.Portal.LogInGuest("device-2")!.Value.Account.Id));
    });

    [Fact]
    public void A_paid_purchase_is_completed_by_its_owner_only() => FrameLoop.Run(async () =>
    {
        using var portal = await StartPortal();
        var (owner, other) = (portal.Portal.LogInGuest("device-1")!.Value, portal.Portal.LogInGuest("device-2")!.Value);
        var payment = portal.Portal.CreatePayment(owner.Account.Id, "t1", "velmorin", "300 gems", 499);
        var urls = new UrlBuilder(TestSdk.Config(portal.Url), "Android", null, new(new MemoryStore(), new("d", "g")));
        var api = new PurchaseApiClient(urls, new PortalHttp());

        Assert.Equal("open", await Status());
        Assert.Equal(409, await Complete(owner.Tokens.AccessToken));
        Assert.True(portal.Portal.MovePayment(payment.Id, PaymentStatus.Open, PaymentStatus.Paid));
        Assert.Equal(404, await Complete(other.Tokens.AccessToken));
        Assert.Equal(401, await Complete("no token"));
        Assert.Equal(200, await Complete(owner.Tokens.AccessToken));
        Assert.Equal("completed", await Status());

        async Task<string?> Status() =>
            (await api.StatusAsync(owner.Tokens.AccessToken, payment.Id, default)).status;

        async Task<int> Complete(string token)
        {
            try
            {
                await api.CompleteAsync(token, new(payment.Id), default);
                return 200;
            }
            catch (QuilloraApiException e)
            {
                return e.StatusCode;
            }
        }
    });

    [Theory]
    [InlineData("1990-05-17", true)]
    [InlineData("2020-05-17", false)]
    public void The_age_check_lets_adults_pass(string birthday, bool isAdult) => FrameLoop.Run(async () =>
    {
        using var portal = await StartPortal();
        var sdk = Connect(portal);
        await sdk.LoginGuestAsync("device-1");
        Assert.True(await sdk.IsAgeVerificationNeededAsync(default));

        player.Entry = ("birthday", birthday);
        Assert.Equal(isAdult, await sdk.StartAgeVerificationAsync(minute, default));
        Assert.Equal(!isAdult, await sdk.IsAgeVerificationNeededAsync(default));
    });

    [Fact]
    public void A_login_code_works_once_and_only_with_its_verifier() => FrameLoop.Run(async () =>
    {
        using var portal = await StartPortal();
        const string verifier = "dBjftJeZ4CVP-mB92K27uhbUJU1p1r_wW1gFWFOEjXk";
        const string challenge = "E9Melhoa2OwvFrEMTJguCHaoeK1t8URWbuGJSstw-cM";

        var code = portal.Portal.LogIn("Mira", challenge);
        Assert.NotNull(portal.Portal.Redeem(code, verifier));
        Assert.Null(portal.Portal.Redeem(code, verifier));
        Assert.Null(portal.Portal.Redeem(portal.Portal.LogIn("Mira", challenge), "another verifier"));

        var late = portal.Portal.LogIn("Mira", challenge);
        await portalClock.Pass(TimeSpan.FromMinutes(6));
        Assert.Null(portal.Portal.Redeem(late, verifier));
    });

    [Theory]
    [InlineData("https://elsewhere.test/portal")]
    [InlineData("javascript:alert(1)")]
    [InlineData("")]
    public void Pages_return_to_games_only(string address) => FrameLoop.Run(async () =>
    {
        using var portal = await StartPortal();
        using var client = new HttpClient(new SocketsHttpHandler { UseProxy = false });
        var page = $"{portal.Url}/login?code_challenge=c&redirect_url={Uri.EscapeDataString(address)}";
        using var form = new FormUrlEncodedContent([new("name", "Mira")]);
        using var answer = await client.PostAsync(page, form);
        Assert.Equal(400, (int)answer.StatusCode);
    });

    [Fact]
    public void The_pages_that_the_game_links_to_are_there() => FrameLoop.Run(async () =>
    {
        using var portal = await StartPortal();
        using var client = new HttpClient();
        using var pages = JsonDocument.Parse(await File.ReadAllTextAsync(Path.Combine(AppContext.BaseDirectory, "pages.json")),
            new() { CommentHandling = JsonCommentHandling.Skip });
        foreach (var page in pages.RootElement.EnumerateObject())
            Assert.Contains("<h1>", await client.GetStringAsync(portal.Url + page.Value.GetString()));
    });

    [Theory]
    [InlineData("127.0.0.1", "same-origin", 200)]
    [InlineData("127.0.0.1", "cross-site", 403)]
    [InlineData("127.0.0.1", "same-site", 403)]
    [InlineData("elsewhere.test", "same-origin", 403)]
    public void Other_sites_can_not_send_forms(string host, string origin, int status) => FrameLoop.Run(async () =>
    {
        using var portal = await StartPortal();
        using var client = new HttpClient();
        var page = $"{portal.Url}/login?code_challenge=c&redirect_url=http%3a%2f%2f127.0.0.1%3a1%2f";
        using var request = new HttpRequestMessage(HttpMethod.Post, page)
        {
            Content = new FormUrlEncodedContent([new("name", "")]),
            Headers = { { "Host", host }, { "Sec-Fetch-Site", origin } },
        };
        using var answer = await client.SendAsync(request);
        Assert.Equal(status, (int)answer.StatusCode);
    });

    [Fact]
    public void Who_is_linked_already_just_goes_on() => FrameLoop.Run(async () =>
    {
        using var portal = await StartPortal();
        var guest = portal.Portal.LogInGuest("device-1")!.Value;
        portal.Portal.LinkGuest(guest.Account.Id, "Mira", "c");
        using var client = new HttpClient(new HttpClientHandler { AllowAutoRedirect = false });
        using var answer = await client.PostAsync(
            $"{portal.Url}/link-guest?token={guest.Tokens.AccessToken}&code_challenge=c&redirect_url=http%3a%2f%2f127.0.0.1%3a1%2f",
            new FormUrlEncodedContent([]));
        Assert.Contains("auth_code=", answer.Headers.Location?.Query);
    });

    [Theory]
    [InlineData("text/plain", "decision=pay")]
    [InlineData("application/x-www-form-urlencoded", "decision=%00")]
    public void What_is_no_form_decides_nothing(string type, string body) => FrameLoop.Run(async () =>
    {
        using var portal = await StartPortal();
        var player = portal.Portal.LogInGuest("device-1")!.Value.Account.Id;
        var payment = portal.Portal.CreatePayment(player, "t1", "velmorin", "300 gems", 499);
        using var client = new HttpClient();
        using var answer = await client.PostAsync(
            $"{portal.Url}/payment?payment={payment.Id}&redirect_url=http%3a%2f%2f127.0.0.1%3a1%2f",
            new StringContent(body, new System.Net.Http.Headers.MediaTypeHeaderValue(type)));
        Assert.Equal((400, PaymentStatus.Open), ((int)answer.StatusCode, portal.Portal.FindPayment(payment.Id)!.Status));
    });

    [Fact]
    public void Texts_of_the_game_are_shown_as_texts() => FrameLoop.Run(async () =>
    {
        using var portal = await StartPortal();
        var player = portal.Portal.LogInGuest("device-1")!.Value.Account.Id;
        var payment = portal.Portal.CreatePayment(player, "t1", "velmorin", "<script>\"1\" & 2</script>", 499);
        using var client = new HttpClient();
        var page = await client.GetStringAsync(
            $"{portal.Url}/payment?payment={payment.Id}&redirect_url=http%3a%2f%2f127.0.0.1%3a1%2f");
        Assert.Contains("&lt;script&gt;&quot;1&quot; &amp; 2&lt;/script&gt;", page);
    });

    [Fact]
    public void A_portal_that_can_not_be_reached_is_an_error_without_a_status() => FrameLoop.Run(async () =>
    {
        var portal = await StartPortal();
        var sdk = Connect(portal);
        portal.Dispose();
        var error = await Assert.ThrowsAsync<QuilloraApiException>(() => sdk.LoginGuestAsync("device-1"));
        Assert.Equal((0, null), (error.StatusCode, error.ResponseBody));
    });

    async Task<GameServer> StartPortal()
    {
        var server = new GameServer(new GameServerOptions { DataFolder = folder.FullName, Clock = portalClock, Durable = false });
        await server.ListenAsync(forGames: true);
        return server;
    }

    QuilloraSdk Connect(GameServer portal, MemoryStore? store = null)
    {
        var machine = new PortalPlatform(store ?? new(), new DeviceFacts("device", "game")) { Browser = player };
        var settings = QuilloraConfig.Load(Path.Combine(AppContext.BaseDirectory, "portal.json"));
        settings.ActiveEnvironment.BaseServiceUrl = portal.Url;
        var sdk = new QuilloraSdk(settings, "Android", null, machine);
        sdk.Initialize();
        return sdk;
    }
}
