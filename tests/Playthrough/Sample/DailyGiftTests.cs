/*
 * Claims the gift at rank 2 and expects the claim button to stay hidden until a day has been slept
 * through.
 */
namespace Velmorin.Playthrough;

public class DailyGiftTests : PlayedGame
{
    [Fact]
    public void A_gift_comes_once_a_day()
    {
        Start(profile => profile.Profile.PlayerRank = 2);
        Show(new DailyGiftWindow.ShowData("Isaura"));
        Keep();
        Tap("DailyGiftWindow/claimButton");
        Assert.False(Sees("DailyGiftWindow/claimButton"));
        Sleep(TimeSpan.FromDays(1));
        Assert.True(Sees("DailyGiftWindow/claimButton"));
    }
}
