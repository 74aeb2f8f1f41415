using Velmorin.PortalSdk.Auth;
using Velmorin.PortalSdk.Net;
using Velmorin.PortalSdk.Purchase;
using Velmorin.PortalSdk.Tests.Support;

namespace Velmorin.PortalSdk.Tests.Browser;

/// <summary>How a visit to a page of the portal can end.</summary>
public sealed class BrowserFlowTests
{
    static readonly TimeSpan fiveMinutes = TimeSpan.FromMinutes(5);

    [Theory]
    // Focus changes and waits in milliseconds, then whether the player counts as back without a result.
    [InlineData("lost back 699", false)]
    [InlineData("lost back 700", true)]
    [InlineData("back 5000", false)]
    [InlineData("lost 5000", false)]
    [InlineData("lost back 400 back 699", false)]
    [InlineData("lost back 400 back 700", true)]
    [InlineData("lost back 300 lost 400", true)]
    public void A_player_who_returns_without_a_result_has_dismissed_the_page(string steps, bool isDismissed) =>
        FrameLoop.Run(async () =>
        {
            var (test, payment) = await StartPayment("t1");
            foreach (var step in steps.Split(' '))
            {
                if (step is "lost" or "back") test.Machine.Focus.OnApplicationFocus(step == "back");
                else await test.Clock.Pass(int.Parse(step));
            }
            Assert.Equal(isDismissed, payment.IsCompleted);

            test.Machine.DeepLinks.OnDeepLink(PaidLink("t1"));
            if (isDismissed) await Assert.ThrowsAsync<UserDismissedException>(() => payment);
            else Assert.True((await payment)!.success);
        });

    [Fact]
    public void A_second_purchase_replaces_the_first() => FrameLoop.Run(async () =>
    {
        var (test, first) = await StartPayment("t1");
        ComeBack(test);
        var second = Pay(test, "t2");
        await FrameLoop.Settle();
        await Assert.ThrowsAnyAsync<OperationCanceledException>(() => first);
        Assert.Contains(
            "Information: [PurchaseFlow] Purchase already in progress. Canceling previous.", test.Log.Lines);

        test.Machine.DeepLinks.OnDeepLink(PaidLink("t1"));
        await FrameLoop.Settle();
        Assert.False(second.IsCompleted);

        // The return from the first page counts for that one only, and its end has not stopped the watch.
        await test.Clock.Pass(700);
        Assert.False(second.IsCompleted);
        ComeBack(test);
        await test.Clock.Pass(700);
        await Assert.ThrowsAsync<UserDismissedException>(() => second);
    });

    [Fact]
    public void A_dismissed_login_is_reported_and_changes_nothing() => FrameLoop.Run(async () =>
    {
        var test = await Connect();
        var ends = test.RecordEnds();
        var login = test.Sdk.LoginOpenIdAsync();
        await FrameLoop.Settle();
        ComeBack(test);
        await test.Clock.Pass(700);

        var error = await Assert.ThrowsAsync<UserDismissedException>(() => login);
        Assert.Equal("Information: AuthService OpenID login failed: " + error.Message, test.Log.Lines[^1]);
        Assert.Equal([(LoginKind.OpenIdLogin, false)], ends);
        Assert.Equal("token", test.Sdk.AccessToken);
    });

    [Fact]
    public void Waiting_ends_at_the_time_limit() => FrameLoop.Run(async () =>
    {
        var (test, payment) = await StartPayment("t1");
        await test.Clock.Pass(fiveMinutes - TimeSpan.FromSeconds(1));
        Assert.False(payment.IsCompleted);
        await test.Clock.Pass(TimeSpan.FromSeconds(1));
        await Assert.ThrowsAnyAsync<OperationCanceledException>(() => payment);
    });

    [Theory]
    [InlineData("success=TRUE&payment_id=p&game_transaction_id=t1", true)]
    [InlineData("success=yes&payment_id=p&game_transaction_id=t1", false)]
    [InlineData("success=1&payment_id=p&game_transaction_id=T1", null)]
    [InlineData("success=1&payment_id=&game_transaction_id=t1", null)]
    [InlineData("success=1&payment_id=p", null)]
    [InlineData("type=auth_result&auth_code=c&success=1&payment_id=p&game_transaction_id=t1", null)]
    public void A_payment_ends_with_the_link_of_its_own_transaction(string query, bool? success) =>
        FrameLoop.Run(async () =>
        {
            var (test, payment) = await StartPayment("t1");
            test.Machine.DeepLinks.OnDeepLink("any://where?" + query);
            await FrameLoop.Settle();
            Assert.Equal(success, payment.IsCompleted ? (await payment)!.success : null);
        });

    [Theory]
    [InlineData("file:///usr/bin/thing?x")]
    [InlineData("thing --run")]
    [InlineData("")]
    public void Only_web_pages_are_opened(string address) => FrameLoop.Run(async () =>
    {
        var (test, payment) = await StartPayment("t1", address);
        await Assert.ThrowsAsync<ArgumentException>(() => payment);
        Assert.Empty(test.Browser.Opened);
    });

    [Fact]
    public void A_link_alone_does_not_verify_the_age() => FrameLoop.Run(async () =>
    {
        var test = await Connect();
        test.Http.On("check_needed", 200, """{"age_verification_needed":true}""");
        var check = test.Sdk.StartAgeVerificationAsync(fiveMinutes, default);
        await FrameLoop.Settle();
        test.Machine.DeepLinks.OnDeepLink("any://where?type=AGE_VERIFICATION_RESULT&success=1");
        Assert.False(await check);
    });

    [Fact]
    public void A_web_build_gets_its_results_by_message() => FrameLoop.Run(async () =>
    {
        var popup = new HostingPage(url =>
            url.Contains("/login?") && url.Contains("return_type=post_message") && !url.Contains("redirect_url")
                ? """{"type":"quillora_portal_login_result","auth_code":"c1","error":null}"""
                : """{"type":"PAYMENT_RESULT","success":true,"payment_id":"p1","game_transaction_id":"t1"}""");
        var test = new TestSdk(popup: popup);
        test.Http.On("token", 200, TestSdk.NewPair).On("me", 200, TestSdk.FullUser);

        Assert.Equal("f1", (await test.Sdk.LoginOpenIdAsync())!.me!.id);
        var exchange = test.Http.Requests.Single(r => r.Url.EndsWith("/token")).Json!;
        Assert.Matches("""^\{"auth_code":"c1","code_verify":"[A-Za-z0-9_-]{43}"\}$""", exchange);

        test.Http.On("create", 200, """{"transaction_url":"http://portal.test/pay?id=1"}""");
        Assert.Equal("p1", (await Pay(test, "t1"))!.payment_id);
        Assert.True(popup.Closed);
        Assert.Empty(test.Browser.Opened);
    });

    [Theory]
    [InlineData("""{"type":"age_verification_result","success":true}""", true)]
    [InlineData("""{"type":"age_verification_result"}""", false)]
    [InlineData("""{"type":"AGE_VERIFICATION_RESULT","success":true}""", null)]
    [InlineData("no json", null)]
    public void A_message_of_the_age_page_counts_only_in_its_own_form(string message, bool? verified) =>
        FrameLoop.Run(async () =>
        {
            var test = await Connect(new HostingPage(_ => message));
            test.Http.On("check_needed", 200, """{"age_verification_needed":false}""");
            var check = test.Sdk.StartAgeVerificationAsync(fiveMinutes, default);
            if (verified is { } expected) Assert.Equal(expected, await check);
            else await Assert.ThrowsAsync<FormatException>(() => check);
        });

    [Fact]
    public void A_game_inside_the_portal_asks_its_page_for_the_login() => FrameLoop.Run(async () =>
    {
        var test = new TestSdk(popup: new HostingPage(_ => """{"type":"auth_result","auth_code":"c1"}"""));
        test.Http.On("token", 200, TestSdk.NewPair).On("me", 200, TestSdk.FullUser);
        Assert.Equal("f1", (await test.Sdk.LoginOnStartWeb(default)).me!.id);

        var native = new TestSdk();
        var ends = native.RecordEnds();
        await Assert.ThrowsAsync<NotSupportedException>(() => native.Sdk.LoginOnStartWeb(default));
        Assert.Equal([(LoginKind.OpenIdLogin, false)], ends);
    });

    [Fact]
    public void A_blocked_popup_is_reported_without_its_query_in_the_log() => FrameLoop.Run(async () =>
    {
        var test = new TestSdk(popup: new HostingPage(url => throw new PopupBlockedException(url)));
        var reports = new List<string>();
        test.Sdk.OnPopupBlocked += reports.Add;
        test.Sdk.OnLoginCompleted += (kind, isComplete) => reports.Add($"{kind} {isComplete}");

        Assert.Null(await test.Sdk.LoginOpenIdAsync());

        Assert.StartsWith("http://portal.test/login?project_name=", reports[0]);
        Assert.Equal($"{LoginKind.OpenIdLogin} False", reports[1]);
        Assert.Equal(
            "Warning: Popup was blocked when trying to open url: http://portal.test/login", test.Log.Lines[^1]);
    });

    static async Task<TestSdk> Connect(HostingPage? popup = null)
    {
        var test = new TestSdk(popup: popup);
        test.Http.On("me", 200, TestSdk.FullUser);
        await test.Sdk.PerformLoginWithTokenAsync("token", default);
        return test;
    }

    static async Task<(TestSdk, Task<PaymentResult?>)> StartPayment(
        string transactionId, string page = "http://portal.test/pay?id=1")
    {
        var test = await Connect();
        test.Http.On("create", 200, $$"""{"transaction_url":"{{page}}"}""");
        var payment = Pay(test, transactionId);
        await FrameLoop.Settle();
        return (test, payment);
    }

    static void ComeBack(TestSdk test)
    {
        test.Machine.Focus.OnApplicationFocus(false);
        test.Machine.Focus.OnApplicationFocus(true);
    }

    static Task<PaymentResult?> Pay(TestSdk test, string transactionId) =>
        test.Sdk.PurchaseCreateAsync(new(499, "game", transactionId, "", "gems"), fiveMinutes, default);

    static string PaidLink(string transactionId) =>
        $"any://where?success=1&payment_id=p&game_transaction_id={transactionId}";
}
