/*
 * Shows the current quest of the line named in ShowData, with progress and rewards read from the
 * roadmap at each show, and a button that closes the window and leads to the quest.
 */
namespace Velmorin.Client.Features;

/// <summary>What the current quest of a line asks and gives, and the way to it.</summary>
public sealed partial class VillageQuestInfo(GameUi ui, VillageQuestsRoadmapService roadmap)
    : UIWindowBase<VillageQuestInfo.ShowData>
{
    public sealed record ShowData(string QuestType) : IShows<VillageQuestInfo>;

    /// <summary>
    /// Needs a line that has a quest: the ! only quiets the compiler, and a null would fail in
    /// PrepareForShow. The badge checks for null before it shows this window.
    /// </summary>
    QuestProgressState State => roadmap.GetQuestState(Data.QuestType)!;

    protected override void OnCreated() => goToButton.SetOnClickAction(GoToClicked);

    protected override void PrepareForShow()
    {
        var state = State;
        // Locks say which quest opens them.
        title.Text = roadmap.GetNumber(Data.QuestType) is { } number ? ui.Localization.GetTranslation("#label_village_quest_number", number.Digits()) : "#label_village_quest";
        questTitleText.Text = roadmap.GetDescription(state);
        var gains = roadmap.GetRewards(Data.QuestType);
        rewardsCard.Active = gains.Count > 0;
        rewards.Show(gains);
        // Empties the bar, so that it fills from 0 at each show and not from the last quest's
        // mark.
        slider.Init(0UL, 1UL);
        slider.SlideTo(state.Progress, state.TargetProgress, state.Progress.OutOf(state.TargetProgress));
    }

    void GoToClicked()
    {
        HideWindow();
        roadmap.Lead(Data.QuestType);
    }
}
