namespace Velmorin.Client.Features;

/// <summary>The one current quest of each line of village quests, and the claim that moves the line on.</summary>
public sealed class VillageQuestsRoadmapService(GameUi ui, FlyText flyText, ScopeNode scope, Lazy<ITutorialModule> tutorial, Lazy<QuestGoToController> goTo)
{
    public const string VillageLine = "village";

    /// <summary>The long goals.</summary>
    public const string EpicLine = "epic";

    const double FlyTextInterval = 0.5;

    Player Player => ui.Player;

    VillageServerData Village => Player.Profile.Village;

    /// <summary>Null when the line has none. A line that was never started is started by asking.</summary>
    public FeatureQuestConfigData? GetQuest(string key)
    {
        if (Current(key).Id is null) SelectNextQuest(key);
        var (lines, id) = Current(key);
        return lines.GetQuests(key).Find(quest => quest.id == id);
    }

    /// <summary>Goals that are formulas grow with each time around the circle.</summary>
    public QuestProgressState? GetQuestState(string key) => GetQuest(key) is { } quest
        ? Player.Rules.QuestProgressController.GetQuestState(Player.Profile, quest.questConfigData, Village.VillageQuestCirclesCompletedCount)
        : null;

    public string GetDescription(QuestProgressState state) =>
        state.GetDescription(ui.Localization, Village.VillageQuestCirclesCompletedCount, Player.Table<MathFunctions>());

    /// <summary>What the claim of the current quest will give. The last one of a line gives nothing.</summary>
    public List<RewardBase> GetRewards(string key) =>
        Player.AsReceived(VillageQuestsCommandProcessor.SelectNextQuest(Player.Profile, Player.Rules, key, foresees: true)?.Rewards ?? []);

    /// <summary>Null for the long goals, and in the circle that follows the story's quests: no lock names those.</summary>
    public int? GetNumber(string key) =>
        key == VillageLine && !IsInCircle(key) && Village.VillageQuestId.TryGetValue(key, out var id) ? id : null;

    /// <summary>Ask only when the current quest is completed.</summary>
    public bool HasNextQuest(string key) => VillageQuestsCommandProcessor.SelectNextQuest(Player.Profile, Player.Rules, key) is not null;

    /// <summary>Moves the line on from its completed quest. False when there is no next one.</summary>
    /// <param name="flyTextParent">Where the rewards rise; without it nothing does.</param>
    public bool SelectNextQuest(string key, Node? flyTextParent = null)
    {
        if (VillageQuestsCommandProcessor.SelectNextQuest(Player.Profile, Player.Rules, key) is not { } next) return false;
        var gifts = Player.AsReceived(next.Rewards);
        if (!Player.Execute(new SelectNextVillageQuestCommand { Type = next.Type })) return false;
        if (flyTextParent is not null) scope.Life.Start(() => Fly(gifts, flyTextParent));
        return true;
    }

    /// <summary>Takes the player to where the current quest is done. The pointer stays until it is.</summary>
    public void Lead(string key)
    {
        if (GetQuest(key) is not { } quest || GetQuestState(key) is not { } state) return;
        goTo.Value.Lead(state.ProgressConfigData, isDone: () => GetQuest(key) != quest || GetQuestState(key) is not { IsCompleted: false });
    }

    /// <summary>The same for a claim of the player's, which the tutorials hear of.</summary>
    public bool Claim(string key, Node flyTextParent)
    {
        Village.VillageQuestId.TryGetValue(key, out var claimed);
        if (!SelectNextQuest(key, flyTextParent)) return false;
        tutorial.Value.Trigger($"QuestClaimed_{key}_{claimed.Digits()}");
        return true;
    }

    bool IsInCircle(string key) => Village.VillageQuestCircleIsActive.GetValueOrDefault(key);

    (VillageQuestLines Lines, int? Id) Current(string key)
    {
        var inCircle = IsInCircle(key);
        VillageQuestLines lines = inCircle ? Player.Table<VillageQuestsRoadmapCircleConfig>() : Player.Table<VillageQuestsRoadmapConfigProvider>();
        return (lines, (inCircle ? Village.VillageQuestIdInCircle : Village.VillageQuestId).TryGetValue(key, out var id) ? id : null);
    }

    async Task Fly(List<RewardBase> rewards, Node parent)
    {
        ui.Attention.Celebrate(rewards.Count * FlyTextInterval + Motion.FloatingText.Seconds);
        foreach (var reward in rewards)
        {
            if (!parent.ActiveInTree) return;
            var amount = reward.Count.Short();
            var icon = Player.Rules.RewardsApplier.GetRewardIcon(Player.Profile, reward) ?? "";
            flyText.Show($"+{amount} {ui.WordsOf(reward).Name}", icon, parent, color: ColorPreset.GreenLight);
            await scope.Life.Delay(FlyTextInterval);
        }
    }
}
