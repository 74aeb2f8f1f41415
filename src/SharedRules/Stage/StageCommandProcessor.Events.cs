namespace Velmorin.SharedRules;

/// <summary>Events on the way wait until they are answered. Any of the three commands answers any kind: the auto mode relies on that.</summary>
public sealed partial class StageCommandProcessor
{
    /// <summary>Whether these fellows are the ones that an event asks for.</summary>
    public static bool IsWinChoice(FellowDataProvider fellows, string specific, IReadOnlyList<string> fellowIds)
    {
        var request = StageFellowsRequest.Parse(fellows, specific);
        if (fellowIds.Count != request.Count) return false;

        return request.FellowId is not null
            ? fellowIds[0] == request.FellowId
            : fellowIds.All(id => (fellows.GetConfigData(id) ?? throw new KeyNotFoundException($"There is no fellow {id}.")).Type == request.Type);
    }

    /// <summary>An event that belongs to this place, else one of the unlocked ones where the place has a draw.</summary>
    static (StageRandomEventsConfigData? Event, bool IsDrawn) FindEvent(VelmorinGameProfile profile, RulesHost rules, int ordinal,
        DeterministicRandom random)
    {
        var constants = rules.Config<Constants>(profile);
        var events = rules.Config<StageRandomEventsConfigProvider>(profile).stageEventsEvents;
        if (constants.stage_first_random_events.Find(place => place.StageId == profile.Stage.stage_num && place.StepId == (ulong)ordinal) is { } here)
        {
            return (events.GetValueOrDefault(here.RandomEventId), false);
        }

        if (!constants.stage_random_event_steps.Contains(ordinal)) return (null, false);

        var unlocked = events.Values.Where(row => row.IsUnlocked(profile, rules.QuestProgressController)).ToList();
        return unlocked.Count == 0 ? (null, false) : (unlocked[random.Next(0, unlocked.Count)], true);
    }

    void MakeRandomEventDecision(VelmorinGameProfile profile, MakeRandomEventDecisionCommand cmd) =>
        Resolve(profile, cmd.Id, cmd, row => row.IsWinAnswer(cmd.Choice));

    void ApplyRewardEvent(VelmorinGameProfile profile, StageApplyRewardEventCommand cmd) => Resolve(profile, cmd.Id, cmd, _ => true);

    void StageEventSelectFellows(VelmorinGameProfile profile, StageEventSelectFellowsCommand cmd) =>
        Resolve(profile, cmd.Id, cmd, row => IsWinChoice(Rules.Config<FellowDataProvider>(profile), row.Specific, cmd.SelectedFellowIds));

    void Resolve(VelmorinGameProfile profile, string id, CommandDataBase cmd, Predicate<StageRandomEventsConfigData> isWon)
    {
        if (profile.Stage.unhandledRandomEvents.Find(waiting => waiting.id == id) is not { } pending)
        {
            Refuse($"Can not find random event with id {id} in profile");
            return;
        }

        var row = Rules.Config<StageRandomEventsConfigProvider>(profile).stageEventsEvents[id];
        Rules.RewardsApplier.ApplyRewards(profile, row.GetReward(isWon(row)), cmd);
        profile.Stage.unhandledRandomEvents.Remove(pending);
    }
}
