using System.Net;
using System.Net.Sockets;
using System.Runtime.InteropServices;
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
    public async Task Each_way_back_answers_as_long_as_the_game_runs_and_ignores_other_visitors()
    {
        using var listener = new LoopbackReturnListener();
        using var client = new HttpClient(new SocketsHttpHandler { UseProxy = false });
        var (first, second) = (listener.Open(), listener.Open());
        Assert.False((await client.GetAsync(first.Url)).IsSuccessStatusCode);
        Assert.False((await client.GetAsync(new Uri(new Uri(first.Url), "/portal?a=1"))).IsSuccessStatusCode);
        using var question = new HttpRequestMessage(HttpMethod.Options, first.Url + "?a=1");
        Assert.False((await client.SendAsync(question)).IsSuccessStatusCode);

        foreach (var (way, query) in new[] { (second, "?a=%26"), (first, "?a=1"), (first, "?a=2") })
            Assert.Contains("You can go back to the game", await client.GetStringAsync(way.Url + query));

        Assert.Equal((first.Url + "?a=1", second.Url + "?a=%26"), (await first.Link, await second.Link));
        var third = listener.Open();
        listener.Dispose();
        await Assert.ThrowsAnyAsync<OperationCanceledException>(() => third.Link);
    }

    [Fact]
    public async Task A_page_is_reached_once_by_an_address_that_does_not_tell_it()
    {
        using var listener = new LoopbackReturnListener();
        using var client = new HttpClient(new SocketsHttpHandler { UseProxy = false, AllowAutoRedirect = false });
        var page = new Uri("http://portal.test/link-guest?token=secret");

        var way = listener.LeadTo(page);

        Assert.DoesNotContain("secret", way.AbsoluteUri);
        Assert.Equal(page, (await client.GetAsync(way)).Headers.Location);
        Assert.Equal(404, (int)(await client.GetAsync(way)).StatusCode);
    }

    [Theory]
    [InlineData(AddressFamily.InterNetwork, false)]
    [InlineData(AddressFamily.InterNetworkV6, false)]
    [InlineData(AddressFamily.InterNetwork, true)]
    [InlineData(AddressFamily.InterNetworkV6, true)]
    public async Task Only_the_browser_of_the_same_user_is_answered(AddressFamily family, bool isStrangers)
    {
        Assert.SkipWhen(isStrangers && !(OperatingSystem.IsLinux() && Environment.IsPrivilegedProcess), "Only root can be another user.");
        using var listener = new LoopbackReturnListener();
        var address = listener.Open().Url + "?a=1";
        using var client = new HttpClient(new SocketsHttpHandler
        {
            UseProxy = false,
            ConnectCallback = async (_, token) =>
            {
                var socket = MakeSocket(family, isStrangers);
                await socket.ConnectAsync(family == AddressFamily.InterNetwork ? IPAddress.Loopback : IPAddress.Loopback.MapToIPv6(), new Uri(address).Port, token);
                return new NetworkStream(socket, ownsSocket: true);
            },
        });

        Assert.Equal(isStrangers ? HttpStatusCode.Forbidden : HttpStatusCode.OK, (await client.GetAsync(address)).StatusCode);
        // A stranger doesn't learn which addresses there are.
        Assert.Equal(HttpStatusCode.Forbidden, (await client.GetAsync(new Uri(new Uri(address), "guessed?a=1"))).StatusCode);
    }

    /// <summary>A socket belongs to the user that its thread was when it was made.</summary>
    static Socket MakeSocket(AddressFamily family, bool isStrangers)
    {
        Socket? socket = null;
        var thread = new Thread(() =>
        {
            if (isStrangers) setfsuid(65534);
            socket = new Socket(family, SocketType.Stream, ProtocolType.Tcp);
            if (family == AddressFamily.InterNetworkV6) socket.DualMode = true;
        });
        thread.Start();
        thread.Join();
        return socket!;
    }

    [DllImport("libc")]
    static extern int setfsuid(uint user);
}
