using System.Text.Json;
using Velmorin.PortalSdk.Tests.Support;

namespace Velmorin.PortalSdk.Tests.Attribution;

public sealed class AttributionTests
{
    [Fact]
    public void An_event_carries_the_launch_link_in_the_fixed_order() => FrameLoop.Run(async () =>
    {
        var test = new TestSdk(launchUrl: "game://start?partner=a%22b%0Ac&auth_code=secret");
        test.Http.On("event", 200);
        test.Sdk.UpdateAttributionContext(new() { PlayerId = "p\\1", CountryCode = "DE" });
        test.Sdk.UpdateAttributionContext(new() { AuthId = "a1" });
        test.Sdk.TrackLogin();
        test.Sdk.TrackTutorialComplete();
        test.Sdk.TrackPurchase("purchase", "portal", "c1", "t1", 4.99f, "USD", false);
        await FrameLoop.Settle();

        const string start =
            """{"timestamp":1772366400,"player_id":"p\\1","auth_id":"a1","partner":"a\"b\u000ac","platform":"Android",""";
        var bodies = test.Http.Requests.Select(r => r.Json!).ToList();
        Assert.All(bodies, body => Assert.StartsWith(start, body));
        Assert.Equal(start + "\"event\":\"tutorial:complete\",\"event_data\":{\"is_completed\":true}}", bodies[1]);
        Assert.EndsWith("\"amount\":4.99,\"currency_code\":\"USD\",\"is_qa_purchase\":false}}", bodies[2]);

        var data = JsonDocument.Parse(bodies[0]).RootElement.GetProperty("event_data");
        Assert.Equal("DE", data.GetProperty("player_country").GetString());
        var query = JsonDocument.Parse(data.GetProperty("query_params_json").GetString()!).RootElement;
        Assert.Equal("a\"b\nc", query.GetProperty("partner").GetString());
    });

    [Fact]
    public void Events_name_the_player_and_the_newest_launch_link() => FrameLoop.Run(async () =>
    {
        var test = new TestSdk();
        test.Http.On("event", 200).On("me", 200, TestSdk.FullUser);
        test.Sdk.TrackLogin();
        await test.Sdk.PerformLoginWithTokenAsync("token", default);
        test.Sdk.SyncAuthIntoAttribution();
        test.Sdk.UpdateAttributionContext(new() { RawDeeplinkUrl = "game://start?partner=late" });
        test.Sdk.TrackLogin();
        await FrameLoop.Settle();

        var bodies = test.Http.Requests.Where(r => r.Json is not null).Select(r => r.Json!).ToList();
        Assert.Contains("""
            "auth_id":"","partner":"",
            """, bodies[0]);
        Assert.Contains("\"query_params_json\":\"{}\"", bodies[0]);
        Assert.Contains("""
            "auth_id":"f1","partner":"late",
            """, bodies[1]);
    });

    [Fact]
    public void A_lost_event_is_one_line_in_the_log() => FrameLoop.Run(async () =>
    {
        var test = new TestSdk();
        test.Http.On("event", 0);
        test.Log.Lines.Clear();
        test.Sdk.TrackRegistration();
        await FrameLoop.Settle();
        Assert.StartsWith("Error: [AttributionService] Error sending event 'registration': ", Assert.Single(test.Log.Lines));
    });

    [Theory]
    [InlineData("x?auth_code=secret&a=1", "x?auth_code=***&a=1")]
    [InlineData("""{"auth_code":"secret","a":"1"}""", """{"auth_code":"***","a":"1"}""")]
    [InlineData("""{\"access_token\": \"secret\"}""", """{\"access_token\": \"***\"}""")]
    [InlineData("query Key:[auth_code] value:[secret]", "query Key:[auth_code] value:[***]")]
    [InlineData("AuthSession { accessToken = secret }", "AuthSession { accessToken = *** }")]
    [InlineData("Failed to decrypt refresh token: padding, token_len=43", "Failed to decrypt refresh token: padding, token_len=43")]
    public void Codes_and_tokens_are_blanked_in_the_log(string line, string logged)
    {
        var test = new TestSdk();
        Microsoft.Extensions.Logging.LoggerExtensions.LogInformation(test.Machine.Log, "{Line}", line);
        Assert.Equal("Information: " + logged, test.Log.Lines[^1]);
    }
}
