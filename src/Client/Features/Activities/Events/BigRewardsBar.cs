namespace Velmorin.Client.Features;

/// <summary>The big quests of an event as marks along a bar. A tap claims one; what is still ready when the window goes is claimed then.</summary>
public sealed class BigRewardsBar : Stack
{
    readonly GameUi ui;
    readonly MilestoneBar bar;
    List<QuestDataWrapper> quests = [];

    public BigRewardsBar(GameUi ui, float cardWidth = RewardCard.InRow)
    {
        this.ui = ui;
        Add(bar = new MilestoneBar(ui, cardWidth));
    }

    /// <summary>What the quests count.</summary>
    public string ResourceId => quests.FirstOrDefault()?.ConfigData.questConfigData.modulation ?? "";

    /// <summary>Where gains fly to.</summary>
    public Node Icon => bar.Icon;

    public void Init(IEnumerable<QuestDataWrapper> bigQuests) => quests = [.. bigQuests.Where(quest => quest.ConfigData.rewards.Count > 0).OrderBy(GoalOf)];

    /// <summary>Call it on focus.</summary>
    public void Refresh(ulong gathered) => bar.Show(ui.IconOf(ResourceId), gathered,
        quests.Select(quest => new Milestone(GoalOf(quest), PrizeOf(quest), quest.ServerDataData.IsClaimed)), index =>
        {
            if (ui.ClaimQuests([quests[index]])) Refresh(gathered);
        });

    /// <summary>Call it in <c>OnHide</c>.</summary>
    public void ClaimWhatIsReady() => ui.ClaimQuests(quests);

    RewardBase PrizeOf(QuestDataWrapper quest) => quest.ServerDataData.IsClaimed ? quest.ConfigData.rewards[0] : ui.Player.AsReceived(quest.ConfigData.rewards[0]);

    static ulong GoalOf(QuestDataWrapper quest) => quest.ConfigData.questConfigData.QuestProgressConfigData.quest_value;
}
