/*
 * Shows the current rank's daily reward above a text with the time left until it can be claimed,
 * which ShowTime renews each second while the window is shown.
 */
namespace Velmorin.Client.Features;

/// <summary>What the rank gives each day, and when it does next.</summary>
public sealed class RankDailyRewardWindow(GameUi ui) : UIWindowBase
{
    readonly RewardVisual reward = new(ui, RewardCard.Large);
    readonly Label description = new(Texts.DialogText);

    protected override Node Layout() => new Dialog("#profile_daily_gift", width: 700, icon: "wrapped-gift")
    {
        new Showcase { reward }.Sized(624, 320),
        description,
    };

    protected override void PrepareForShow()
    {
        reward.Init(ProfileCommandProcessor.RankOf(ui.Player.Profile, ui.Player.Rules).reward);
        // The wait is asked of the rules at every tick and not counted down here, so it cannot
        // drift from them.
        Showing.Every(1, ShowTime);
    }

    void ShowTime()
    {
        var seconds = ProfileCommandProcessor.TimeBeforeCanClaimDailyRewardSeconds(ui.Player.Profile, ui.Player.Rules);
        description.Text = ui.Text("#profile_daily_rank_reward_descr", ui.TimeText(TimeSpan.FromSeconds(seconds)));
    }
}
