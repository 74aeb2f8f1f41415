/*
 * Greets the player by rank and offers a daily gift to claim. While the window shows, Refresh runs
 * every second and takes the remaining time from the profile and the rules.
 */
namespace Velmorin.Playthrough;

/// <summary>A window to copy: it reads the profile and sends a command.</summary>
public sealed partial class DailyGiftWindow(Player player) : UIWindowBase<DailyGiftWindow.ShowData>
{
    public sealed record ShowData(string Giver) : IShows<DailyGiftWindow>;

    protected override void OnCreated() => claimButton.SetOnClickAction(Claim);

    protected override void PrepareForShow()
    {
        greeting.Text = $"{Data.Giver} has a gift for rank {player.Profile.Profile.PlayerRank}.";
        Showing.Every(1, Refresh);
    }

    void Claim()
    {
        // An accepted claim refreshes at once, so the button does not stay until the next second.
        if (player.Execute(new ProfileClaimDailyRewardCommand())) Refresh();
    }

    void Refresh()
    {
        var seconds = ProfileCommandProcessor.TimeBeforeCanClaimDailyRewardSeconds(player.Profile, player.Rules);
        claimButton.Active = seconds == 0;
        timeLeft.Text = DateTimeUtils.GetShortTimeFormatDHMS(Localization, seconds);
    }
}
