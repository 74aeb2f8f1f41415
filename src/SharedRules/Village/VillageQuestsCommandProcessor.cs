namespace Velmorin.SharedRules;

/// <summary>
/// Each quest line has one current quest. The line runs along its roadmap; while the roadmap has no next quest that may
/// start, it runs around its circle.
/// </summary>
public sealed class VillageQuestsCommandProcessor(RulesHost rules) : FeatureCommandProcessor(rules)
{
    protected override void RegisterCommands()
    {
        Register<SelectNextVillageQuestCommand>(SelectNextVillageQuest);
    }

    /// <summary>
    /// What a line goes on with, and what the finished quest gives. Changes nothing, so that screens can ask too.
    /// Null when there is no such line; fails while the current quest is not completed.
    /// </summary>
    /// <param name="foresees">Takes the current quest as completed.</param>
    public static SelectNextVillageQuestData? SelectNextQuest(VelmorinGameProfile profile, RulesHost rules, string questType, bool foresees = false) =>
        TrySelectNextTimelineQuest(profile, rules, questType, foresees) ?? SelectCircleQuest(profile, rules, questType, foresees);

    void SelectNextVillageQuest(VelmorinGameProfile profile, SelectNextVillageQuestCommand command)
    {
        var next = SelectNextQuest(profile, Rules, command.Type)
            ?? throw new InvalidOperationException($"There is no village quest line \"{command.Type}\".");
        var village = profile.Village;
        village.VillageQuestCircleIsActive[command.Type] = next.IsCircle;
        (next.IsCircle ? village.VillageQuestIdInCircle : village.VillageQuestId)[command.Type] = next.Id;
        village.VillageQuestCirclesCompletedCount += next.CompletesCircle ? 1UL : 0;
        profile.Statistic.CompletedQuestsCount++;
        Rules.RewardsApplier.ApplyRewards(profile, next.Rewards, command);
    }

    static SelectNextVillageQuestData? TrySelectNextTimelineQuest(VelmorinGameProfile profile, RulesHost rules, string questType, bool foresees)
    {
        var quests = rules.Config<VillageQuestsRoadmapConfigProvider>(profile).GetQuests(questType);
        var (next, rewards) = (0, new List<RewardBase>());
        if (profile.Village.VillageQuestId.TryGetValue(questType, out var currentId))
        {
            var current = quests.FindIndex(quest => quest.id == currentId);
            if (current < 0) return null;
            var state = rules.QuestProgressController.GetQuestState(profile, quests[current].questConfigData);
            if (!state.IsCompleted && !foresees)
            {
                throw new InvalidOperationException(FormattableString.Invariant(
                    $"!_questsService.IsQuestCompleted(quest) id:[{currentId}], Progress:[{state.Progress}], TargetProgress:[{state.TargetProgress}]"));
            }
            (next, rewards) = (current + 1, CompletionRewards(profile, rules, quests[current]));
        }
        return next < quests.Count && quests[next].binaryQuestUnlock.IsUnlocked(profile, rules.QuestProgressController)
            ? new SelectNextVillageQuestData(quests[next].id, IsCircle: false, questType, rewards)
            : null;
    }

    static SelectNextVillageQuestData? SelectCircleQuest(VelmorinGameProfile profile, RulesHost rules, string questType, bool foresees)
    {
        var quests = rules.Config<VillageQuestsRoadmapCircleConfig>(profile).GetQuests(questType);
        if (quests.Count == 0) return null;
        var current = profile.Village.VillageQuestIdInCircle.TryGetValue(questType, out var currentId)
            ? quests.FindIndex(quest => quest.id == currentId)
            : -1;
        if (current < 0) return new SelectNextVillageQuestData(quests[0].id, IsCircle: true, questType, []);
        // Goals grow with every time around. What the badge shows is what has to be done.
        if (!foresees && !rules.QuestProgressController.GetQuestState(profile, quests[current].questConfigData,
            profile.Village.VillageQuestCirclesCompletedCount).IsCompleted)
        {
            throw new InvalidOperationException(FormattableString.Invariant($"!_questsService.IsQuestCompleted(quest) id {currentId}"));
        }
        var next = (current + 1) % quests.Count;
        return new SelectNextVillageQuestData(quests[next].id, IsCircle: true, questType,
            CompletionRewards(profile, rules, quests[current]), CompletesCircle: next == 0);
    }

    /// <summary>The quest's own rewards and gold, more with every quest.</summary>
    static List<RewardBase> CompletionRewards(VelmorinGameProfile profile, RulesHost rules, FeatureQuestConfigData completed)
    {
        var gold = new MathExpression("gold_reward_for_village_quest(x)", rules.Config<MathFunctions>(profile))
            .Evaluate(profile.Statistic.CompletedQuestsCount);
        return [.. completed.rewards, new RewardBase(RewardType.Resource, ResourcesUtils.Gold, RulesMath.ToUInt64(gold))];
    }
}

/// <param name="Type">The quest line.</param>
/// <param name="CompletesCircle">The line was once around its circle.</param>
public sealed record SelectNextVillageQuestData(int Id, bool IsCircle, string Type, List<RewardBase> Rewards, bool CompletesCircle = false);
