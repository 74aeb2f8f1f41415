using Velmorin.PortalSdk.Net;
using Velmorin.PortalSdk.Platform;
using Velmorin.PortalSdk.Tests.Support;

namespace Velmorin.PortalSdk.Tests.Net;

public sealed class UrlBuilderTests
{
    [Theory]
    [InlineData("a b+c/d", "a+b%2bc%2fd")]
    [InlineData("é\n", "%c3%a9%0a")]
    [InlineData("-_.~*()", "-_.~*()")]
    [InlineData("\"'`@&;:<>=?\\!#%$,{}|^[]", "%22%27%60%40%26%3b%3a%3c%3e%3d%3f%5c%21%23%25%24%2c%7b%7d%7c%5e%5b%5d")]
    [InlineData("", "")]
    public void Query_values_are_escaped(string value, string escaped) => Assert.Equal(
        "http://portal.test/api/v1/purchase/status?payment_id=" + escaped,
        Create("en", null).BuildPurchaseStatusUrl(value));

    [Fact]
    public void Pairs_of_the_launch_link_follow_ours_and_never_replace_them()
    {
        var urls = Create("zh", new() { ["platform"] = "other", ["partner"] = "abc" });
        Assert.Equal(
            "http://portal.test/login?project_name=test_game&lang=cn&platform=Android&return_type=deeplink"
            + "&redirect_url=quillora%3a%2f%2fcom.quillora.sdk%2fpath&partner=abc",
            urls.BuildAuthPageUrl(false, "", ""));
        Assert.Equal(
            "http://portal.test/link-guest?project_name=test_game&lang=cn&platform=Android&token=t"
            + "&return_type=deeplink&redirect_url=http%3a%2f%2fhere&code_challenge=c&partner=abc",
            urls.BuildAuthPageUrl(true, "c", "t", "http://here"));
        Assert.Equal(
            "http://portal.test/api/v2/auth/test_game/guest_login?device_id=a+%26&platform=Android&partner=abc",
            urls.BuildGuestLoginApiUrl("a &"));
    }

    [Fact]
    public void Payment_addresses_follow_the_base_address_as_it_is()
    {
        var urls = Create("en", null, "http://portal.test/");
        Assert.Equal("http://portal.test/api/v1/users/me", urls.BuildUserInfoApiUrl());
        Assert.Equal("http://portal.test//api/v1/purchase/create", urls.BuildPurchaseCreateUrl());
    }

    static UrlBuilder Create(string language, Dictionary<string, string>? context, string url = "http://portal.test") =>
        new(TestSdk.Config(url), "Android", context,
            new PortalPlatform(new MemoryStore(), new DeviceFacts("device", "game") { Language = language }));
}
