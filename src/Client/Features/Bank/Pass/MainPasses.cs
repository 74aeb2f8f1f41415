namespace Velmorin.Client.Features;

/// <summary>The passes that the bank shows, with the quests and the shop that belong to them.</summary>
public sealed class MainPasses(GameUi ui, ActivitiesBattlePassModule module, ActivitiesShopsModule shops, ActivitiesQuestsModule quests,
    ClientActivities activities, EventServerQuestsUtils eventQuests)
{
    public const string VisualGroup = "main_home_battle_pass", QuestsActivityName = "weekly_battle_pass_quests";

    const string ReminderKey = "premium";

    public List<ActivityBattlePassWrapper> Running => [.. module.BattlePasses.Where(pass => pass.ConfigData.visual_group.Contains(VisualGroup))];

    public bool HasAnythingToClaim => Running.Exists(HasRewardToClaim);

    public bool HasShop => shops.GetShops(visualGroup: VisualGroup).Count > 0;

    public bool HasRewardToClaim(ActivityBattlePassWrapper pass) => BattlePassCommandProcessor.HasAnyBattlePassRewardToClaim(ui.Player.Profile, pass);

    public ulong ProgressOf(ActivityBattlePassWrapper pass) =>
        BattlePassProgressHelper.GetBattlePassProgressValue(ui.Player.Profile, pass.ConfigData.battle_pass_value);

    public List<QuestDataWrapper> QuestsOf(ActivityBattlePassWrapper pass) =>
        [.. quests.GetQuests(QuestsActivityName).Where(quest => quest.ConfigData.visual_group.Contains(pass.ConfigData.visual_group))];

    /// <summary>Their points come without a tap.</summary>
    public void ClaimFinishedQuests() => eventQuests.CheckActivitiesQuestsProgress(QuestsActivityName);

    /// <summary>Lets a pass whose time is up make way for the next.</summary>
    public void Renew() => activities.CheckActivities();

    /// <summary>True once a day: then the golden pass may point at itself.</summary>
    public bool TakeDailyReminder() => ui.Player.MarkSeenToday(ReminderKey);

    /// <summary>Every step that is reached.</summary>
    public bool Claim(ActivityBattlePassWrapper pass)
    {
        var (player, id) = (ui.Player, pass.ConfigData.id);
        return ui.Claim(new ClaimBattlePassRewardsCommand { Id = id }, BattlePassCommandProcessor.GetBattlePassRewards(player.Profile,
            player.Table<BattlePassConfigProvider>(), player.Table<BattlePassStepsConfigProvider>(), id, out _));
    }

    /// <summary>"300 Gems at once"; empty when the golden pass brings no resource at once.</summary>
    public string InstantRewardText(ActivityBattlePassWrapper pass) => InstantReward(pass) is { } reward
        ? ui.Text("#battle_pass_premium_instant_rewards", reward.RewardValue).Replace("%resource%", ui.Localization.GetTranslation("#" + reward.RewardId))
        : "";

    public static RewardBase? InstantReward(ActivityBattlePassWrapper pass) =>
        pass.ConfigData.BuyPremiumRewards.Find(reward => reward.Kind == RewardType.Resource);

    public void OpenShop() => ui.Show(new ShopWindow.ShowData(VisualGroup, [VisualGroup]));

    public void OpenQuests(ActivityBattlePassWrapper pass)
    {
        var (texts, end) = (ui.Localization, activities.GetFinishedTime(QuestsActivityName));
        ui.Show(new QuestsListWindow.ShowData(QuestsOf(pass), texts.GetTranslation("#battle_pass_quests_title"),
            texts.GetTranslation("#battle_pass_quests_tip"), end < DateTime.MaxValue ? end : null));
    }
}
