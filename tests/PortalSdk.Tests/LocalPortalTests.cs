using System.Text.Json;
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
    static readonly TimeSpan Minute = TimeSpan.FromMinutes(1);

    readonly DirectoryInfo folder = Directory.CreateTempSubdirectory("portal");
    readonly ManualClock portalClock = new();
    readonly PageVisitor player = new();

    public void Dispose() => folder.Delete(true);

    [Fact]
    public void A_guest_becomes_a_full_account_and_stays_the_same_player() => FrameLoop.Run(async () =>
    {
        await using var portal = await StartPortal();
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
        await using var portal = await StartPortal();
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
        await using var portal = await StartPortal();
        var sdk = Connect(portal);
        var playerId = await sdk.LoginGuestAsync("device-1");
        await sdk.LoginGuestAsync("device-2");
        await sdk.LoginGuestAsync("device-1");

        player.Entry = ("decision", decision);
        var order = new PurchaseCreateRequest(499, "velmorin", "4.99_quillora_gems_1", "", "300 gems");
        var result = await sdk.PurchaseCreateAsync(order, Minute, default);

        Assert.Equal((isPaid, order.transaction_id), (result!.success, result.transaction_id));
        var paid = portal.Store.PaidPayments(playerId!);
        Assert.Equal(isPaid ? [(result.payment_id, 499)] : [], paid.Select(p => (p.Id, p.Coins)));
        Assert.Empty(portal.Store.PaidPayments(portal.Store.LogInGuest("device-2")!.Value.Account.Id));
    });

    [Theory]
    [InlineData("1990-05-17", true)]
    [InlineData("2020-05-17", false)]
    public void The_age_check_lets_adults_pass(string birthday, bool isAdult) => FrameLoop.Run(async () =>
    {
        await using var portal = await StartPortal();
        var sdk = Connect(portal);
        await sdk.LoginGuestAsync("device-1");
        Assert.True(await sdk.IsAgeVerificationNeededAsync(default));

        player.Entry = ("birthday", birthday);
        Assert.Equal(isAdult, await sdk.StartAgeVerificationAsync(Minute, default));
        Assert.Equal(!isAdult, await sdk.IsAgeVerificationNeededAsync(default));
    });

    [Fact]
    public void A_login_code_works_once_and_only_with_its_verifier() => FrameLoop.Run(async () =>
    {
        await using var portal = await StartPortal();
        const string verifier = "dBjftJeZ4CVP-mB92K27uhbUJU1p1r_wW1gFWFOEjXk";
        const string challenge = "E9Melhoa2OwvFrEMTJguCHaoeK1t8URWbuGJSstw-cM";

        var code = portal.Store.LogIn("Mira", challenge);
        Assert.NotNull(portal.Store.Redeem(code, verifier));
        Assert.Null(portal.Store.Redeem(code, verifier));
        Assert.Null(portal.Store.Redeem(portal.Store.LogIn("Mira", challenge), "another verifier"));

        var late = portal.Store.LogIn("Mira", challenge);
        await portalClock.Pass(TimeSpan.FromMinutes(6));
        Assert.Null(portal.Store.Redeem(late, verifier));
    });

    [Theory]
    [InlineData("https://elsewhere.test/portal")]
    [InlineData("javascript:alert(1)")]
    [InlineData("")]
    public void Pages_return_to_games_only(string address) => FrameLoop.Run(async () =>
    {
        await using var portal = await StartPortal();
        using var client = new HttpClient(new SocketsHttpHandler { UseProxy = false });
        var page = $"{portal.Url}/login?code_challenge=c&redirect_url={Uri.EscapeDataString(address)}";
        using var form = new FormUrlEncodedContent([new("name", "Mira")]);
        using var answer = await client.PostAsync(page, form);
        Assert.Equal(400, (int)answer.StatusCode);
    });

    [Fact]
    public void The_pages_that_the_game_links_to_are_there() => FrameLoop.Run(async () =>
    {
        await using var portal = await StartPortal();
        using var client = new HttpClient();
        using var pages = JsonDocument.Parse(await File.ReadAllTextAsync(Path.Combine(AppContext.BaseDirectory, "pages.json")),
            new() { CommentHandling = JsonCommentHandling.Skip });
        foreach (var page in pages.RootElement.EnumerateObject())
            Assert.Contains("<h1>", await client.GetStringAsync(portal.Url + page.Value.GetString()));
    });

    Task<LocalPortal> StartPortal() =>
        LocalPortal.StartAsync(Path.Combine(folder.FullName, "server.db"), clock: portalClock);

    QuilloraSdk Connect(LocalPortal portal, MemoryStore? store = null)
    {
        var machine = new PortalPlatform(store ?? new(), new DeviceFacts("device", "game")) { Browser = player };
        var settings = QuilloraConfig.Load(Path.Combine(AppContext.BaseDirectory, "portal.json"));
        settings.ActiveEnvironment.BaseServiceUrl = portal.Url;
        var sdk = new QuilloraSdk(settings, "Android", null, machine);
        sdk.Initialize();
        return sdk;
    }
}
