/*
 * Ends a stage: StageNegotiate compares the fellows' boosted power with the boss's, pays the
 * rewards and moves the profile on to the next stage. The two boost commands spend a resource and
 * raise a counter in profile.Stage, which the power calculation reads back as a percentage. A won
 * negotiation clears those counters, so boosts last for one stage. Once the main bosses run out,
 * stage_num_loop picks the boss from the repeating ones.
 */
namespace Velmorin.SharedRules;

/// <summary>At the end of a stage the fellows' power, with the boosts that were bought, must reach the boss's.</summary>
public sealed partial class StageCommandProcessor
{
    public static decimal GetMyNegotiatePower(VelmorinGameProfile profile, Constants constants) =>
        GetBoostedPower(profile, constants, profile.Stage.goldBoostCount, profile.Stage.specialResourceBoostCount);

    /// <summary>The fellows' power with this many boosts in all.</summary>
    public static decimal GetBoostedPower(VelmorinGameProfile profile, Constants constants, int goldBoosts, int resourceBoosts)
    {
        decimal power = profile.Statistic.FellowPower;
        // Boosts add up as percentage points and do not compound: power 500 with two gold boosts
        // of 10 each gives 500 / 100 * (20 + 100) = 600.
        return goldBoosts < 1 && resourceBoosts < 1
            ? power
            : power / 100 * (goldBoosts * constants.stage_boost_for_gold + resourceBoosts * constants.stage_boost_for_resource + 100);
    }

    /// <summary>Equal power wins.</summary>
    public static bool HasPowerToNegotiate(VelmorinGameProfile profile, Constants constants) =>
        GetMyNegotiatePower(profile, constants) >= StageBalanceCalculator.GetNegotiatePowerForStep(profile, constants);

    /// <summary>The artifact among them is that of the stage where the player stands.</summary>
    public static List<RewardBase> GetRewardsForBossStage(VelmorinGameProfile profile, ulong stageNum, RulesHost rules)
    {
        var constants = rules.Config<Constants>(profile);
        // ConvertAll builds a new list, so the rewards added below do not end up in the shared
        // config.
        var rewards = constants.stage_rewards_for_boss.ConvertAll(reward => reward.Clone());
        var lastMove = StageBalanceCalculator.GetFellowExpForStep(constants, StepsPerStage * stageNum, StepsPerStage);
        var experience = rules.Config<MathFunctions>(profile).Evaluate("stage_boss_exp", lastMove);
        rewards.Add(new(RewardType.Resource, ResourcesUtils.FellowXp, RulesMath.ToUInt64(experience)));
        if (constants.stage_negotiate_boss_reward_first_reward_values.Find(prize => prize.NumberValue == profile.Stage.stage_num) is { } artifact)
        {
            rewards.Add(new(RewardType.Artifact, artifact.StringValue, 1));
        }

        return rewards;
    }

    void StageNegotiate(VelmorinGameProfile profile, StageNegotiateCommand cmd)
    {
        var stage = profile.Stage;
        // GoToNextStage raises inner_id after every fourth move, so section 6 is reached after 5 *
        // 4 = 20 paid moves.
        if (stage.inner_id < InnerIdsPreStage)
        {
            Refuse("Can not negotiate in first inner stage");
            return;
        }

        if (!HasPowerToNegotiate(profile, Rules.Config<Constants>(profile)))
        {
            Refuse("Can not negotiate. Not enough power");
            return;
        }

        // Must run before stage_num goes up, because the artifact is looked up by the profile's
        // current stage.
        Rules.RewardsApplier.ApplyRewards(profile, GetRewardsForBossStage(profile, stage.stage_num, Rules), cmd);
        stage.stageMovementBonusCount = stage.goldBoostCount = stage.specialResourceBoostCount = 0;
        stage.stage_num++;
        // step needs no reset: section 6 is entered with step 0, and GoToNextStage refuses to move
        // there.
        stage.inner_id = 1;
        // With 50 as the last main stage, winning stage 50 makes stage_num 51 and starts the loop
        // counter at 1. From then on the counter is above 0 and rises with each win.
        if (stage.stage_num_loop == 0 && stage.stage_num <= Rules.Config<StageBossesConfigProvider>(profile).LastStageNumber) return;

        var loop = Rules.Config<StageBossesLoopConfigProvider>(profile);
        stage.stage_num_loop++;
        // Steps over a loop number without a boss: with 11 bosses, counter 10 gives 10 % 10 = 0,
        // and if the sheet has no 0 the counter becomes 11, which gives 1.
        if (!loop.stageBosses.ContainsKey(StageUtils.GetStageNumberInLoop(stage.stage_num_loop, loop))) stage.stage_num_loop++;
    }

    void GoldBoost(VelmorinGameProfile profile, StageGoldBoostCommand cmd)
    {
        var price = StageBalanceCalculator.CalculateBoostPrice(profile, Rules.Config<MathFunctions>(profile));
        if (profile.TrySpendResource(ResourcesUtils.Gold, price, Rules, cmd)) profile.Stage.goldBoostCount++;
        else Refuse("Can not boost gold. Not enough resources");
    }

    void ResourceBoost(VelmorinGameProfile profile, StageResourceBoostCommand cmd)
    {
        if (profile.TrySpendResource(ResourcesUtils.StageBoostResource, 1, Rules, cmd)) profile.Stage.specialResourceBoostCount++;
        else Refuse("Can not boost resource. Not enough resources");
    }
}
