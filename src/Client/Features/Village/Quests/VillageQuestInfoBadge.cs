namespace Velmorin.Client.Features;

/// <summary>
/// The current quest of a line, on a main screen: <c>new VillageQuestInfoBadge(ui, roadmap)</c>. It places itself and follows the
/// profile. A tap claims the quest, or explains it.
/// </summary>
public sealed partial class VillageQuestInfoBadge(GameUi ui, VillageQuestsRoadmapService roadmap,
    string questType = VillageQuestsRoadmapService.VillageLine) : UIButton
{
    [Unnamed] UIWindowBase? window;

    /// <summary>False: a tap on an open quest leads straight to where it is done.</summary>
    public bool Explains { get; init; } = true;

    /// <summary>What a pointer aims at, so that the words stay readable.</summary>
    public Node Icon => tile;

    protected override void OnCreated()
    {
        SetOnClickAction(OnClickOnQuest);
        window = FindAbove<UIWindowBase>();
        window?.CameToTop += () => Life.Start(async token =>
        {
            // A main screen's first frame has enough to do.
            if (!Game.HasTimeLeft) await Game.Frame.Next(token);
            UpdateProgressQuestUI();
        });
        ui.Player.OnChanged(Life, () =>
        {
            if (window is { Active: true }) UpdateProgressQuestUI();
        });
    }

    public void UpdateProgressQuestUI()
    {
        var state = roadmap.GetQuestState(questType);
        // A line that has come to its end has nothing left to claim.
        Active = state is not null && (!state.IsCompleted || roadmap.HasNextQuest(questType));
        if (state is null) return;

        Subject = roadmap.GetQuest(questType);
        questTypeText.Text = roadmap.GetDescription(state);
        progressText.Text = state.Progress.OutOf(state.TargetProgress);
        progressText.Color = state.IsCompleted ? Colors.PositiveOnCream : Colors.MissingOnCream;
        if (state.IsCompleted && !completedVisualContainer.Active && ActiveInTree) tile.Pop();
        completedVisualContainer.Active = tick.Active = state.IsCompleted;
        SetBadgeState(state.IsCompleted);
    }

    void OnClickOnQuest()
    {
        if (roadmap.GetQuestState(questType) is not { } state) return;
        if (state.IsCompleted) Claim();
        else if (Explains) ui.Show(new VillageQuestInfo.ShowData(questType));
        else roadmap.Lead(questType);
    }

    void Claim()
    {
        if (!roadmap.Claim(questType, flyTextParent)) return;
        this.PlaySound("quest_done");
        tile.Pop();
        // Quests open tabs.
        window?.Find<MainChangeController>()?.CheckUnlocks();
        window?.RefreshDots();
    }
}
