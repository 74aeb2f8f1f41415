namespace Velmorin.Client.Features;

/// <summary>What the current quest of a line asks and gives, and the way to it.</summary>
public sealed partial class VillageQuestInfo(GameUi ui, VillageQuestsRoadmapService roadmap, QuestGoToController goTo)
    : UIWindowBase<VillageQuestInfo.ShowData>
{
    public sealed record ShowData(string QuestType) : IShows<VillageQuestInfo>;

    QuestProgressState State => roadmap.GetQuestState(Data.QuestType)!;

    protected override void OnCreated() => goToButton.SetOnClickAction(GoToClicked);

    protected override void PrepareForShow()
    {
        var (state, player) = (State, ui.Player);
        questTitleText.Text = roadmap.GetDescription(state);
        rewards.Show(VillageQuestsCommandProcessor.CompletionRewards(player.Profile, player.Rules, roadmap.GetQuest(Data.QuestType)!));
        slider.Init(0UL, 1UL);
        slider.SlideTo(state.Progress, state.TargetProgress, state.Progress.OutOf(state.TargetProgress));
    }

    void GoToClicked()
    {
        HideWindow();
        goTo.Lead(State.ProgressConfigData);
    }
}
