using EventType = Velmorin.SharedRules.MicrotransactionEventConfigData.MicrotransactionEventType;

namespace Velmorin.Client.Features;

/// <summary>The quests of a chance event, day by day, below the big rewards for all that was drawn.</summary>
public sealed class SevenDaysQuestsWindow(GameUi ui, ActivitiesQuestsModule questsModule) : UIWindowBase<SevenDaysQuestsWindow.ShowData>
{
    public sealed record ShowData(MicrotransactionEventConfigData ConfigData) : IShows<SevenDaysQuestsWindow>;

    public const string VisualGroupBarrel = "big_reward_gray_barrel", VisualGroupRecruit = "big_reward_recruit";

    readonly DayTabs containerPages = new(ui);
    readonly BigRewardsBar bigRewards = new(ui, RewardCard.Small);
    readonly QuestList questElements = new(ui);
    IReadOnlyList<QuestDataWrapper> quests = [], bigQuests = [];

    /// <summary>Of all quests of an event's group, only those that this window shows count.</summary>
    public static bool BadgesOnlySevenDaysQuests(Player player, IEnumerable<QuestDataWrapper> quests) => player.HasReady(quests.Where(Lists));

    public static bool Lists(QuestDataWrapper quest) =>
        quest.ConfigData.visual_group.StartsWith("day", StringComparison.Ordinal) || quest.ConfigData.visual_group.StartsWith("big_reward", StringComparison.Ordinal);

    protected override Node Layout()
    {
        var dialog = new Dialog("#label_quests", width: 1400, height: 900, icon: "clipboard") { bigRewards, questElements.Growing() };
        dialog.Panel.Position = new(0, -40);
        containerPages.At(44, -78).Floating().SetParent(dialog.Panel, 0);
        return dialog;
    }

    protected override void OnCreated()
    {
        containerPages.Tapped += OpenPage;
        questElements.Claimed += RefreshMarks;
    }

    protected override void PrepareForShow()
    {
        var row = Data.ConfigData;
        quests = questsModule.GetQuests(null, row.activity_group);
        var bigGroup = row.type switch { EventType.barrel => VisualGroupBarrel, EventType.recruit => VisualGroupRecruit, _ => "" };
        bigQuests = row.big_quest_ids.Count == 0 ? [] : questsModule.GetQuests(null, row.activity_group, bigGroup);
        bigRewards.Init(bigQuests);
        bigRewards.Active = bigQuests.Count > 0;
        var days = int.Parse(row.count_days, CultureInfo.InvariantCulture);
        containerPages.Width = 176 * days;
        containerPages.Show(days, IsOpen);
        ShowDay(1);
    }

    protected override void OnFocus()
    {
        questElements.Refresh();
        RefreshMarks();
    }

    protected override void OnHide() => bigRewards.ClaimWhatIsReady();

    IEnumerable<QuestDataWrapper> QuestsOf(int day) => quests.Where(quest => quest.ConfigData.visual_group == DayTabs.GroupOf(day));

    bool IsOpen(int day) =>
        QuestsOf(day).Any(quest => ui.Player.IsUnlocked(quest.ConfigData.showBinaryQuestUnlock) && ui.Player.IsUnlocked(quest.ConfigData.binaryQuestUnlock));

    void OpenPage(int day)
    {
        if (IsOpen(day) || !QuestsOf(day).Any()) ShowDay(day);
        else ui.Refuse("#seven_days_day_locked");
    }

    void ShowDay(int day)
    {
        containerPages.Select(day);
        questElements.Show(QuestsOf(day));
    }

    void RefreshMarks()
    {
        containerPages.ShowDots(day => ui.Player.HasReady(QuestsOf(day)));
        if (bigRewards.Active) bigRewards.Refresh(bigQuests.Max(quest => quest.ServerDataData.Progress));
    }
}
