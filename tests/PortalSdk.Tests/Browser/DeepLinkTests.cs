using Velmorin.PortalSdk.Browser;
using Velmorin.PortalSdk.Tests.Support;

namespace Velmorin.PortalSdk.Tests.Browser;

public sealed class DeepLinkTests
{
    readonly LogLines log = new();

    [Theory]
    [InlineData("any://y/z?a=1&a=2&b", "a:2")]
    [InlineData("any://y/z?x=%2B+", "x:++")]
    [InlineData("any://y/z?k=a=b&l=#m=1", "k:a=b l:")]
    [InlineData("any://y/z?b=1&a=%C3%A9&b=3", "b:3 a:é")]
    [InlineData("no link", "")]
    [InlineData(null, "")]
    public void The_query_of_a_link_is_read_in_its_order(string? link, string pairs) =>
        Assert.Equal(pairs, string.Join(' ', new DeepLinkQueryParser(log).Parse(link).Select(p => $"{p.Key}:{p.Value}")));

    [Fact]
    public void A_failing_handler_does_not_keep_the_link_from_the_next()
    {
        var taken = new List<string>();
        var listener = new DeepLinkListener(log);
        listener.RegisterHandler(_ => throw new InvalidOperationException());
        Func<string, bool> second = link => { taken.Add(link); return true; };
        listener.RegisterHandler(second);
        listener.RegisterHandler(second);
        listener.RegisterHandler(_ => { taken.Add("too late"); return true; });

        listener.OnDeepLink("x://y");

        Assert.Equal(["x://y"], taken);
        Assert.Single(log.Lines);
    }

    [Fact]
    public async Task The_way_back_ignores_other_visitors_and_closes_for_the_next_flow()
    {
        using var listener = new LoopbackReturnListener();
        using var client = new HttpClient(new SocketsHttpHandler { UseProxy = false });
        var first = listener.Open();
        Assert.Equal(404, (int)(await client.GetAsync(first.Url)).StatusCode);
        Assert.Equal(404, (int)(await client.GetAsync(new Uri(new Uri(first.Url), "/portal?a=1"))).StatusCode);
        using var question = new HttpRequestMessage(HttpMethod.Options, first.Url + "?a=1");
        Assert.Equal(404, (int)(await client.SendAsync(question)).StatusCode);

        var second = listener.Open();
        await Assert.ThrowsAnyAsync<OperationCanceledException>(() => first.Link);
        Assert.Contains("You can go back to the game", await client.GetStringAsync(second.Url + "?a=%26"));
        Assert.Equal(second.Url + "?a=%26", await second.Link);
        await Assert.ThrowsAsync<HttpRequestException>(() => client.GetAsync(second.Url + "?a=1"));
    }
}
