namespace Velmorin.SharedRules;

/// <summary>The voyages. This file: places and moves; beside it: the events on the way, and the negotiation at a stage's end.</summary>
public sealed partial class StageCommandProcessor(RulesHost rules) : FeatureCommandProcessor(rules)
{
    /// <summary>Paid moves of a stage; the negotiation comes after them.</summary>
    public const int StepsPerStage = 20;

    public const int StepsPerInnerId = 4;

    /// <summary>Sections of a stage; the last one is the negotiation.</summary>
    public const int InnerIdsPreStage = 6;

    public const string RatingId = "StageScore";

    protected override void RegisterCommands()
    {
        Register<GoToNextStageCommand>(GoToNextStage);
        Register<MakeRandomEventDecisionCommand>(MakeRandomEventDecision);
        Register<StageApplyRewardEventCommand>(ApplyRewardEvent);
        Register<StageGoldBoostCommand>(GoldBoost);
        Register<StageResourceBoostCommand>(ResourceBoost);
        Register<StageNegotiateCommand>(StageNegotiate);
        Register<StageEventSelectFellowsCommand>(StageEventSelectFellows);
        Register<StageGoToStageCommand_TESTS>(StageGoToStage_TEST);
    }

    /// <summary>The moves that are made in this stage: 0 to 20.</summary>
    public static ulong GetStepOnTheStage(ulong innerId, ulong step) => StepsPerInnerId * (innerId - 1) + step;

    public static bool IsNegotiateStep(ulong innerId, ulong step) => GetStepOnTheStage(innerId, step) >= StepsPerStage;

    /// <summary>The moves that are made in all stages.</summary>
    public static ulong GetStageGlobalStepNoNegotiate(ulong stageNum, ulong innerId, ulong step) =>
        StepsPerStage * (stageNum - 1) + GetStepOnTheStage(innerId, step);

    /// <summary>Counts every position of every stage, 21 each with the negotiation; 0 where the game begins.</summary>
    public static ulong GetStageGlobalStepWithNegotiate(ulong stageNum, ulong innerId, ulong step) =>
        (StepsPerStage + 1) * (stageNum - 1) + GetStepOnTheStage(innerId, step);

    public static ulong GetStageGlobalStepWithNegotiate(VelmorinGameProfile profile) =>
        GetStageGlobalStepWithNegotiate(profile.Stage.stage_num, profile.Stage.inner_id, profile.Stage.step);

    /// <summary>What the next move will cost and bring. Changes nothing.</summary>
    public static StageMove GetNextMove(VelmorinGameProfile profile, RulesHost rules)
    {
        var constants = rules.Config<Constants>(profile);
        var stage = profile.Stage;
        var ordinal = (int)stage.MovesMade + 1;
        var random = new DeterministicRandom(profile.RandomSeed);
        var (randomEvent, isDrawn) = FindEvent(profile, rules, ordinal, random);

        // The fewer moves remain, the likelier a bonus that is left; on the last move it is certain.
        var bonusesLeft = constants.stage_movement_bonus_count - stage.stageMovementBonusCount;
        var hasBonus = bonusesLeft >= 1 && (ordinal >= StepsPerStage || random.Next(0, StepsPerStage - ordinal) <= bonusesLeft);
        var experience = (hasBonus ? constants.stage_movement_bonus : 1) * StageBalanceCalculator.GetFellowExpForStep(profile, constants);
        return new(StageBalanceCalculator.GetMovementGoldPriceForStep(profile, constants), experience, constants.stage_fame_for_movement,
            hasBonus, randomEvent, isDrawn);
    }

    void GoToNextStage(VelmorinGameProfile profile, GoToNextStageCommand cmd)
    {
        var stage = profile.Stage;
        if (stage.IsAtNegotiation)
        {
            Refuse("This is IsNegotiateStep right now");
            return;
        }

        var move = GetNextMove(profile, Rules);
        if (!profile.TrySpendResource(ResourcesUtils.Gold, move.Price, Rules, cmd))
        {
            Refuse("Not enough gold to move to next stage. " +
                $"Current gold count: {profile.GetResourceCount(ResourcesUtils.Gold, Rules)}, required: {move.Price}");
            return;
        }

        if (move.Event is not null) stage.unhandledRandomEvents.Add(new() { id = move.Event.Id, dateTime = cmd.ClientUtcDateTime });
        if (move.IsEventDrawn) profile.AdvanceSeed();
        if (move.HasBonus)
        {
            stage.stageMovementBonusCount++;
            profile.AdvanceSeed();
        }

        profile.AddResource(ResourcesUtils.FellowXp, move.Experience, Rules, cmd);
        profile.AddResource(ResourcesUtils.Fame, move.Fame, Rules, cmd);
        profile.QuestsData.AddQuestProgressByType(QuestProgressTypes.CompleteStage, 1);
        profile.ReportRating(RatingProgressType.custom, RatingId, GetStageGlobalStepWithNegotiate(profile), Rules, cmd);

        stage.step = (stage.step + 1) % StepsPerInnerId;
        if (stage.step == 0) stage.inner_id++;
    }

    void StageGoToStage_TEST(VelmorinGameProfile profile, StageGoToStageCommand_TESTS cmd)
    {
        if (!profile.Profile.IsQA) return;

        // Far beyond it, the price of a move no longer fits a decimal.
        const ulong LastStage = 100_000;
        if (cmd.Number_TEST is < 1 or > LastStage) Refuse($"There is no stage {cmd.Number_TEST}");
        else profile.Stage.stage_num = cmd.Number_TEST;
    }
}
