namespace Velmorin.Client.Features;

/// <summary>The buttons and pop-ups that the first week and the login calendar have on the home screen, and what events still owe there.</summary>
public sealed class ActivitiesAtHome(GameUi ui, ClientActivities client, ActivitiesQuestsModule quests, ActivitiesLoginBonusModule calendars,
    EventServerQuestsUtils eventQuests)
{
    DateTime calendarShown;

    Player Player => ui.Player;

    IEnumerable<EventsSevenDaysConfigData> RunningSevenDays =>
        Player.Table<EventsSevenDaysConfigProvider>().events.Values.Where(row => client.HasActiveActivity(row.activity_name, out _));

    public HomeButton? SevenDaysButton() => RunningSevenDays.FirstOrDefault(row => row.visual_group == ActivitySevenDaysWindow.NewbieGroup) is { } week
        ? new(Player.HasReady(quests.GetQuests(week.activity_name)), () => ui.Windows.Show(new ActivitySevenDaysWindow.ShowData(week)))
        : null;

    public async Task<int> PushSevenDaysWindow()
    {
        if (RunningSevenDays.FirstOrDefault() is not { } week) return 0;
        var activity = Player.Table<ClientActivitiesConfigProvider>().activities.GetValueOrDefault(week.Id.Digits());
        if (activity is null || !Player.IsUnlocked(activity.binaryUnlockData)) return 0;
        await ui.Windows.ShowAndWait(new SevenDaysPushWindow.ShowData(week));
        return 1;
    }

    public HomeButton? LoginBonusButton() =>
        calendars.LoginBonuses.FirstOrDefault(one => one.ConfigData.visual_group == LoginBonus7DaysWindow.VisualGroup) is { } calendar &&
        !LoginBonusCommandProcessor.IsCompleted(calendar.ServerData, calendar.ConfigData)
            ? new(LoginBonusCommandProcessor.CanClaimLoginBonusRewards(calendar, Player.Now), () => ui.Windows.Show<LoginBonus7DaysWindow>())
            : null;

    /// <summary>The login calendar's. Whoever has closed the calendar without taking it is not asked again that day.</summary>
    public bool HasGiftToShow => DateTimeUtils.IsDayChanged(Player.Now, calendarShown) && LoginBonusButton() is { HasDot: true };

    public async Task<int> TryPushLoginBonus7DaysWindow()
    {
        if (!HasGiftToShow) return 0;
        calendarShown = Player.Now;
        await ui.Windows.ShowAndWait<LoginBonus7DaysWindow>();
        return 1;
    }

    /// <summary>What was reached in events that are played no more.</summary>
    public void PayAfterPlay() => ui.ShowGainsInTurn(eventQuests.ClaimAfterPlay());
}
