namespace Velmorin.LocalServer.Tests;

public sealed class InboxServerTests : IDisposable
{
    readonly TestServer test = new();

    public void Dispose() => test.Dispose();

    static List<PlayerInboxRewardDto> Letters(ScriptedPlayer player) => player.Get<List<PlayerInboxRewardDto>>(PlayerInboxRewardDto.UnclaimedPath);

    static ClaimInboxRewardsCommand Claim(params Guid[] ids) => new()
    {
        Rewards = [.. ids.Select(id => new InboxRewardServerData { Id = id, Rewards = [new(RewardType.Resource, "gems", 9999)] })],
    };

    [Theory]
    [InlineData(0, "welcome")]
    [InlineData(2.9, "welcome")]
    [InlineData(7, "week day3 welcome")]
    [InlineData(30, "month week day3")]
    [InlineData(60, "")]
    public void Letters_come_on_their_day_and_expire(double days, string letters)
    {
        var player = test.NewPlayer();
        Letters(player);

        test.Clock.Advance(TimeSpan.FromDays(days));

        Assert.Equal(letters, string.Join(' ', Letters(player).Select(letter => letter.Title.Split('_')[1])));
    }

    [Fact]
    public void A_letter_gives_its_own_gifts_once_and_only_to_its_player()
    {
        var (player, other) = (test.NewPlayer(), test.NewPlayer());
        var letter = Letters(player).Single().Id;

        other.Run(Claim(letter));
        player.Run(Claim(letter, letter, Guid.NewGuid()));

        Assert.Empty(other.Profile.Resources.Resources);
        test.Restart();
        player = test.Again(player);
        Assert.Equal(100ul, player.Profile.Resources.Resources["gems"]);
        Assert.Empty(Letters(player));
    }

    [Fact]
    public void A_letter_that_was_listed_can_be_claimed_after_it_has_expired()
    {
        var player = test.NewPlayer();
        var letter = Letters(player).Single().Id;
        test.Clock.Advance(TimeSpan.FromDays(31));

        Assert.Equal(100ul, player.Run(Claim(letter)).Profile.Resources.Resources["gems"]);
    }

    [Fact]
    public void A_refused_batch_leaves_the_letter_in_the_inbox()
    {
        var player = test.NewPlayer();
        player.Queue(Claim(Letters(player).Single().Id));
        test.Server.Switches.RefuseNextBatch("no");

        Assert.Equal(HttpStatusCode.BadRequest, player.SendBatch().Status);

        Assert.Single(Letters(player));
        Assert.Empty(player.Load().Profile.Resources.Resources);
    }

    [Fact]
    public void The_rules_can_send_a_letter()
    {
        var player = test.NewPlayer();

        test.Server.Run(() => test.Server.Rules.Stores.InboxRewards.CreateRewardForPlayerAsync(
            player.Profile._id, "EUR-1", "Left over", "", "Daily", [new(RewardType.Resource, "gold", 7)], true));

        Assert.Equal(7ul, player.Run(Claim(Letters(player).Single(letter => letter.Type == "Daily").Id)).Profile.Resources.Resources["gold"]);
    }
}
