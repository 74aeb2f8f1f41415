namespace Velmorin.Client.Features;

/// <summary>The quests of the day. They pay coins, and enough coins open the chests.</summary>
public sealed partial class HomeMainDailyQuestsWindow(GameUi ui, ClientActivities clientActivities, ActivitiesQuestsModule quests) : UIWindowBase
{
    public const string ActivityName = "daily", ActivityNameChest = "daily_chest";

    const string Coin = "quest_active_coin_resource";

    List<QuestDataWrapper> chests = [];
    ulong coins;

    protected override void OnCreated()
    {
        switchWindow.ShowsDot(ui.Player.HasReadyAchievement).SetOnClickAction(() => Windows.SwitchTo<AchievementsQuestsWindow>(this));
        dailyQuestElements.Left += HideWindow;
    }

    protected override void PrepareForShow()
    {
        // Midnight may have passed while the player sat at home.
        clientActivities.CheckActivities();
        this.CountDown(ui, clientActivities.GetFinishedTime(ActivityName), left => timerTMP.Text = left.ToString(@"hh\:mm\:ss", CultureInfo.InvariantCulture));
        dailyQuestElements.Show(quests.GetQuests(ActivityName, visualGroup: ActivityName));
        var listed = quests.GetQuests(ActivityName, visualGroup: ActivityNameChest);
        chests = [.. ui.Player.Constants.daily_chests_locks_ids.SelectMany(id => listed.Where(chest => chest.ConfigData.id == id))];
        coins = ui.Player.Count(Coin);
        (coinIcon.Address, countResourceCoin.Text) = (ui.IconOf(Coin), coins.Digits());
        Showing.Start(Windows.GetWindow<AchievementsQuestsWindow>);
    }

    /// <summary>The coins of a claim are counted in when its rewards close.</summary>
    protected override void OnFocus()
    {
        (var before, coins) = (coins, ui.Player.Count(Coin));
        ShowChests();
        if (coins == before) return;
        countResourceCoin.Play(countResourceCoin.CountTo(before, coins, count => count.Digits()));
        coinIcon.Pop();
    }

    void ShowChests() => chestDaily.Show(coins,
        chests.Select(chest => new ChestStep(ui.Player.StateOf(chest).TargetProgress, chest.ServerDataData.IsClaimed)), UseDailyChest);

    /// <summary>The coins stay.</summary>
    void UseDailyChest(int numberChest)
    {
        if (!ui.ClaimQuests([chests[numberChest]])) return;
        this.PlaySound("reward_sr");
        ShowChests();
    }
}
