namespace Velmorin.Client.Features;

/// <summary>The newcomer's first week: each day brings quests and a small shop, and the coins of the quests add up to the big rewards.</summary>
public sealed partial class ActivitySevenDaysWindow(GameUi ui, ActivitiesQuestsModule questsModule, ActivitiesShopsModule shops,
    ClientActivities clientActivities, FlyingCoins flyingCoins, SoundManager sound) : UIWindowBase<ActivitySevenDaysWindow.ShowData>
{
    public sealed record ShowData(EventsSevenDaysConfigData ConfigData) : IShows<ActivitySevenDaysWindow>;

    /// <summary>Of the event that has a button at home.</summary>
    public const string NewbieGroup = "newbie";

    /// <summary>Of the big quests.</summary>
    public const string VisualGroup = "big_reward_seven_days";

    ILookup<string, QuestDataWrapper> quests = null!;
    ulong coins;

    string ActivityName => Data.ConfigData.activity_name;

    public static string TitleOf(EventsSevenDaysConfigData row) => "#event_seven_days_title_" + row.Id.Digits();

    protected override void OnCreated()
    {
        containerPages.Tapped += OpenPage;
        page.Changed += ShowDots;
    }

    protected override void PrepareForShow()
    {
        var row = Data.ConfigData;
        quests = questsModule.GetQuests(ActivityName).ToLookup(quest => quest.ConfigData.visual_group);
        bigRewards.Init(quests[VisualGroup]);
        if (!quests.Contains(VisualGroup))
        {
            this.CloseEmpty($"The event {ActivityName} has no big quests");
            return;
        }
        head.Title = TitleOf(row);
        page.NameTabs("#event_seven_days_first_page_" + row.Id.Digits(), "#event_seven_days_second_page_" + row.Id.Digits());
        backdrop.Address = prizes.Show(quests[VisualGroup], "idle", Showing) ? "dialogue-garden" : row.bg_name;
        bigRewards.Refresh(coins = ui.Player.Count(bigRewards.ResourceId));
        containerPages.Show(row.count_days, IsOpen);
        ShowDay(1);
        this.CountDown(ui, clientActivities.GetFinishedTime(ActivityName), left => remaining.Text = ui.TimeText(left));
        sound.PlayMusicWhile(Showing, "bgm_festival");
    }

    protected override void OnFocus()
    {
        if (!quests.Contains(VisualGroup)) return;
        page.Refresh();
        Showing.Start(CountCoins);
    }

    protected override void OnHide() => bigRewards.ClaimWhatIsReady();

    /// <summary>What was gained since flies to the bar.</summary>
    async Task CountCoins()
    {
        (var before, coins) = (coins, ui.Player.Count(bigRewards.ResourceId));
        if (coins > before) await flyingCoins.Fly(page, bigRewards.Icon, ui.IconOf(bigRewards.ResourceId));
        bigRewards.Refresh(coins);
    }

    IEnumerable<QuestDataWrapper> QuestsOf(int day) => quests[DayTabs.GroupOf(day)];

    List<ActivityShopWrapper> OffersOf(int day) => shops.GetShops(ActivityName, visualGroup: DayTabs.GroupOf(day));

    bool IsOpen(int day) => QuestsOf(day).Any(quest => ui.Player.IsUnlocked(quest.ConfigData.binaryQuestUnlock));

    void OpenPage(int day)
    {
        if (IsOpen(day)) ShowDay(day);
        else ui.Refuse("#seven_days_day_locked");
    }

    void ShowDay(int day)
    {
        containerPages.Select(day);
        page.Init(day, QuestsOf(day), OffersOf(day));
    }

    void ShowDots() => containerPages.ShowDots(day => IsOpen(day) && (ui.Player.HasReady(QuestsOf(day)) || page.HasUnseenOffers(day, OffersOf(day))));
}
