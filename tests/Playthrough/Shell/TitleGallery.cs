namespace Velmorin.Playthrough;

public class TitleGallery : PlayedGame
{
    [Fact]
    public void Loading_screen()
    {
        Start();
        Reload();
        Keep();
        Network.Delay = TimeSpan.FromSeconds(5);
        Tap("LoadingScreenUIWindow/startGameButton");
        Keep("loading");
    }

    [Fact]
    public void Server_choice()
    {
        var names = RulesJson.Write(Enumerable.Range(1, 12).Select(number => $"EUR-{number}").ToList());
        Network.Intercept = call => call.Address.EndsWith("/eu/api/" + ServerPaths.Servers) ? TestNetwork.Reply(200, names) : null;
        Launch();
        var servers = Get<LocalServerInfoStorage>();
        servers.ChangeServer("EUR-11", "Europe");
        servers.ChangePlayerName("Wren");
        Tap("LoadingScreenUIWindow/changeServerButton");
        Keep();
        Network.Delay = TimeSpan.FromSeconds(5);
        Tap("ChangeServerWindow/changeRegionButtons/Asia");
        Keep("server-choice-waiting");
    }

    [Fact]
    public void Error_overlay()
    {
        Start();
        ExpectError("has been shown");
        Overlay.ShowNetworkError();
        Keep();
    }
}
