namespace Velmorin.Client.Features;

/// <summary>The gifts for coming back, as postcards on a line. It closes when the last has been taken.</summary>
public sealed partial class LoginBonus7DaysWindow(GameUi ui, ActivitiesLoginBonusModule calendars, SoundManager sound) : UIWindowBase
{
    public const string VisualGroup = "main_home_7_days_fountain";

    const int MostCards = 7;

    /// <summary>The postmark is seen before the rewards cover it.</summary>
    const double StampSeconds = 0.45;

    ActivityLoginBonusWrapper? bonus;

    public override bool IsGreatMoment => true;

    protected override void PrepareForShow()
    {
        bonus = calendars.LoginBonuses.FirstOrDefault(calendar => calendar.ConfigData.visual_group.Contains(VisualGroup));
        if (bonus is null)
        {
            this.CloseEmpty("No login calendar runs");
            return;
        }
        foreach (var day in bonus.ConfigData.rewards.Take(MostCards).Where(day => day.Rewards.Count > 1))
        {
            LogUtil.LogErrorLine($"[LoginBonus7DaysWindow] _loginBonus:{bonus.ConfigData.id}. More than one reward for day {day.Day}!");
        }
        ShowDays(bonus, instant: true);
        sound.PlayMusicWhile(Showing, "bgm_home");
    }

    protected override void OnShowStart() => this.PlaySound("gulls");

    protected override void OnFocus()
    {
        if (bonus is null) return;
        if (LoginBonusCommandProcessor.IsCompleted(bonus.ServerData, bonus.ConfigData)) this.CloseSoon();
        else ShowDays(bonus, instant: false);
    }

    void ShowDays(ActivityLoginBonusWrapper calendar, bool instant)
    {
        var days = calendar.ConfigData.rewards.Take(MostCards).ToList();
        var paid = calendar.ServerData.LastClaimedDay;
        var due = LoginBonusCommandProcessor.CanClaimLoginBonusRewards(calendar, ui.Player.Now) ? days.FindIndex(day => day.Day > paid) : -1;
        dayElements.Show(days.Index(), () => new LoginBonusDayElement(ui), (card, entry) =>
        {
            var (index, day) = entry;
            card.Init(day, isClaimed: paid >= day.Day, isLast: index == days.Count - 1, claim: index == due ? () => Claim(calendar, card, day) : null);
            card.Hang(PlaceOnLine(index, days.Count, due), instant);
        });
        rays.Active = due >= 0;
        if (rays.Active) rays.Position = PlaceOnLine(due, days.Count, due) - new Vector2(0, 280);
    }

    void Claim(ActivityLoginBonusWrapper calendar, LoginBonusDayElement card, LoginBonusConfigData.LoginBonusRewards day)
    {
        var gifts = ui.Player.AsReceived(day.Rewards);
        if (!ui.Player.Execute(new ClaimLoginBonusRewardsCommand { Id = calendar.ConfigData.id })) return;
        card.Postmark();
        Life.Start(async () =>
        {
            await Life.Delay(StampSeconds);
            ui.ShowGains(gifts);
        });
    }
}
