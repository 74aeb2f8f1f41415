namespace Velmorin.Client.Features;

/// <summary>The row of every list of quests: the goal, how far it is, what it pays, and a button to claim it or to go there.</summary>
public sealed class DailyQuestElement : ListRow
{
    public const float RowHeight = 128;
    public const string ClaimSound = "quest_done";

    const float ButtonWidth = 176;

    static readonly ShapeStyle medalFace = new(Form.Pill, Shapes.Second.Fill) { Outline = new(Colors.Gold, 5), Edge = new(Shapes.Price.Edge, 3) };

    readonly GameUi ui;
    readonly Label numberQuest = new Label(Texts.Title(30, Colors.White).InMiddle()).Shrinking();
    readonly Label titleQuestText = new Label(Texts.RowTitle with { Size = 27, LineHeight = 32 }).Shrinking();
    readonly Label readyText = new(Texts.Strong(28, Colors.Ink));
    readonly RewardList rewardsContainer;
    readonly UIButton readyToClaim = Buttons.Main("#button_claim", ButtonSize.Small);
    readonly UIButton claimToButton = Buttons.Quiet("#label_go", ButtonSize.Small);
    readonly Row claimedQuest = Stamp.Claimed();
    [Unnamed] readonly Stack medal;

    public DailyQuestElement(GameUi ui)
    {
        (this.ui, rewardsContainer, Height, Padding) = (ui, new RewardList(ui), RowHeight, new(22, 0, 20, 4));
        medal = new Stack { numberQuest }.Padded(new(8, 0)).On(medalFace).Sized(70, 70);
        Add(new Row(18)
        {
            medal,
            new Column { titleQuestText, readyText }.Growing(),
            rewardsContainer,
            new Stack { readyToClaim, claimToButton, claimedQuest.Spreading(Spread.Center) }.Sized(ButtonWidth, ButtonSize.Small.Height),
        });
    }

    /// <summary>After the player has set out for the goal.</summary>
    public Action? OnGo { get; init; }

    public void InitQuest(QuestDataWrapper quest, Action claim)
    {
        var state = ui.Player.StateOf(quest);
        State = !ui.Player.IsUnlocked(quest.ConfigData.showBinaryQuestUnlock) ? RowState.Locked
            : quest.ServerDataData.IsClaimed ? RowState.Claimed
            : ui.Player.IsReady(quest) ? RowState.Claimable
            : RowState.Open;
        (Subject, medal.Active) = (quest.ConfigData, false);
        Fill(quest.GetDescription(ui.Localization), quest.ConfigData.questConfigData.QuestProgressConfigData, state, quest.ConfigData.rewards, claim);
    }

    /// <summary>An achievement at its level. A claim raises the level; after the last one it stays with what was reached.</summary>
    public void InitLevel(AchievementsConfigData achievement, Action claim)
    {
        var player = ui.Player;
        State = player.StateOf(achievement);
        var level = AchievementsCommandProcessor.GetLevel(player.Profile, achievement.id) - (State == RowState.Claimed ? 1 : 0);
        var state = AchievementsCommandProcessor.GetState(player.Profile, player.Rules, achievement, level);
        (Subject, medal.Active, numberQuest.Text) = (achievement, true, level.Digits() + ".");
        var goal = achievement.QuestProgressConfig;
        Fill(goal.GetDescription(ui.Localization, level, player.Table<MathFunctions>()), goal, state, achievement.rewards, claim);
    }

    /// <summary>For a level that has just been reached.</summary>
    public void PopMedal() => medal.Pop(1.3f);

    void Fill(string description, QuestProgressConfigData goal, QuestProgressState state, List<RewardBase> rewards, Action claim)
    {
        // What was counted may have been spent since.
        if (State == RowState.Claimed && !state.IsCompleted) state = state with { Progress = state.TargetProgress };
        titleQuestText.Text = description;
        readyText.Text = state.Progress.OutOf(state.TargetProgress).Colored(state.IsCompleted ? Colors.PositiveOnCream : Colors.MissingOnCream);
        rewardsContainer.Show(State == RowState.Claimed ? rewards : ui.Player.AsReceived(rewards));
        (readyToClaim.Active, claimedQuest.Active) = (State == RowState.Claimable, State == RowState.Claimed);
        claimToButton.Active = State == RowState.Open && ui.KnowsWayTo(goal);
        readyToClaim.SetOnClickAction(claim);
        claimToButton.SetOnClickAction(() =>
        {
            ui.GoToGoal(goal);
            OnGo?.Invoke();
        });
    }
}
