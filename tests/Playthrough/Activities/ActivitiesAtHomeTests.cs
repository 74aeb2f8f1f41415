using Microsoft.Extensions.DependencyInjection.Extensions;

namespace Velmorin.Playthrough;

/// <summary>The ways from the home screen to the first week, the login calendar and the timed quests.</summary>
public sealed class ActivitiesAtHomeTests : PlayedGame
{
    const string WeekButton = "HomeMainWindow/circleButtons/home_main_seven_days";
    const string CalendarButton = "HomeMainWindow/circleButtons/" + LoginBonus7DaysWindow.VisualGroup;

    [Fact]
    public void The_pop_ups_lead_through_the_first_week_and_the_calendar()
    {
        ComeHome(HomePopup.SevenDays, HomePopup.LoginBonus);

        Tap("SevenDaysPushWindow/openButton");
        Wait(1);
        Assert.IsType<ActivitySevenDaysWindow>(TopWindow);
        Press(Key.Escape);
        Until(() => TopWindow is LoginBonus7DaysWindow, 2);
        Settle();
        Press(Key.Enter);
        Assert.NotEmpty(this.CloseRewards());
        Press(Key.Escape);

        Assert.Null(Find(CalendarButton).Find<NotificationDot>());
    }

    [Fact]
    public void Each_button_opens_its_window()
    {
        ComeHome();
        Assert.NotNull(Find(CalendarButton).Find<NotificationDot>());

        Opens<ActivitySevenDaysWindow>(WeekButton);
        Opens<LoginBonus7DaysWindow>(CalendarButton);
        Opens<EventTimedQuestsWindow>("HomeMainWindow/circleButtons/event_timed_quest");
        Opens<ShopWindow>("HomeMainWindow/hardShopBtn");

        void Opens<TWindow>(string button)
        {
            Tap(button);
            Assert.IsType<TWindow>(TopWindow);
            Press(Key.Escape);
        }
    }

    [Fact]
    public void A_big_reward_is_still_paid_when_the_week_ends_under_its_open_window()
    {
        ComeHome();
        Give("coin_7d", 150 - Player.Count("coin_7d"));
        Tap(WeekButton);

        Sleep(TimeSpan.FromDays(10));

        Assert.Equal(["resource,wish_coin,10"], this.CloseRewards());
        Assert.False(Sees(WeekButton));
    }

    void ComeHome(params HomePopup[] popups)
    {
        Services = services =>
        {
            var all = services.Where(service => service.ServiceType == typeof(HomePopupStep)).ToList();
            services.RemoveAll<HomePopupStep>().AddSingleton(provider => all
                .Select(step => (HomePopupStep)step.ImplementationFactory!(provider)).Where(step => popups.Contains(step.Kind)));
        };
        Start(Sample.FirstHour);
    }
}
