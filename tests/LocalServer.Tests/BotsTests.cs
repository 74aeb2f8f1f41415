namespace Velmorin.LocalServer.Tests;

public sealed class BotsTests
{
    [Fact]
    public void The_servers_own_players_are_distinct_have_portraits_and_stay_the_same()
    {
        using var test = new TestServer();
        var bots = test.Server.Feature<Bots>().All;
        var pictures = Sheet.Load(test.Options.ContentFolder, "addresses").Rows.Select(row => row.Text("address")).ToHashSet();

        Assert.Distinct(bots.Select(bot => bot.Redeem));
        Assert.Subset(pictures, bots.Select(bot => bot.Portrait).ToHashSet());
        Assert.Equal((0.1, 10), (bots[0].Strength, bots[^1].Strength));
        test.Restart();
        Assert.Equal(bots, test.Server.Feature<Bots>().All);
    }
}
