/*
 * Plays conversations on the player's profile: moves the current step, records answers and
 * unlocked pictures, and sells energy. Step commands first pass CanPlay, which tests the config
 * and the unlock condition. Choices and picture unlocks then share Complete, which takes the price
 * before it writes the outcome, so a step that can't be paid leaves no record. The record made by
 * RecordOf is also what lets CanPlay skip the condition later.
 */
using System.Runtime.CompilerServices;

namespace Velmorin.SharedRules;

public sealed class LoveDirectCommandProcessor(RulesHost rules) : FeatureCommandProcessor(rules)
{
    protected override void RegisterCommands()
    {
        Register<LoveDirectSetCurrentStepCommand>(LoveDirectSetCurrentStep);
        Register<LoveDirectUnlockGalleryCommand>(LoveDirectUnlockGallery);
        Register<LoveDirectSetChoiceCommand>(LoveDirectSetChoice);
        Register<LoveDirectBuyEnergyCommand>(LoveDirectBuyEnergy);
    }

    /// <summary>What so much energy costs.</summary>
    public static PriceConfig GetEnergyPrice(VelmorinGameProfile profile, ulong amount, RulesHost rules)
    {
        var constants = rules.Config<Constants>(profile);
        var formula = constants.LoveDirectEnergyBuyPrice(rules.Config<MathFunctions>(profile));
        // The formula gets the whole amount, and its result is charged as the total, not per unit.
        return new(constants.LoveDirectEnergyBuyResource, RulesMath.ToUInt64(formula.Evaluate(amount)));
    }

    void LoveDirectSetCurrentStep(VelmorinGameProfile profile, LoveDirectSetCurrentStepCommand cmd)
    {
        // The first step set here creates the record, and with it the conversation counts as
        // begun.
        if (CanPlay(profile, cmd.DirectId, cmd.StepId)) RecordOf(profile, cmd.DirectId).CurrentStep = cmd.StepId;
    }

    void LoveDirectUnlockGallery(VelmorinGameProfile profile, LoveDirectUnlockGalleryCommand cmd) => Complete(profile, cmd, cmd.DirectId, cmd.StepId, 1);

    void LoveDirectSetChoice(VelmorinGameProfile profile, LoveDirectSetChoiceCommand cmd) => Complete(profile, cmd, cmd.DirectId, cmd.StepId, cmd.Choice);

    void LoveDirectBuyEnergy(VelmorinGameProfile profile, LoveDirectBuyEnergyCommand cmd)
    {
        var fixedAmount = Rules.Config<Constants>(profile).LoveDirectEnergyBuyAmount;
        // A fixed amount of 0 leaves the choice to the player; with 10 configured, only 10 is
        // accepted.
        if (fixedAmount != 0 && cmd.Amount != fixedAmount)
        {
            Refuse($"Can not buy {cmd.Amount} energy, fixed amount is {fixedAmount}");
            return;
        }
        var price = GetEnergyPrice(profile, cmd.Amount, Rules);
        // Energy is added only once the spending has succeeded.
        if (profile.TrySpendResource(price.ResourceType, price.Price, Rules, cmd)) profile.AddResource(ResourcesUtils.LoveDirectEnergy, cmd.Amount, Rules, cmd);
        else Refuse($"Not enough {price.ResourceType} to buy {cmd.Amount} energy");
    }

    /// <summary>Pays for a step and keeps what came of it.</summary>
    void Complete(VelmorinGameProfile profile, CommandDataBase cmd, string directId, int stepId, int outcome, [CallerMemberName] string handler = "")
    {
        // The handler's name is passed on, because CanPlay would otherwise fill in "Complete" as
        // its caller.
        if (!CanPlay(profile, directId, stepId, handler)) return;
        // Steps count from 1 and the list from 0, so step 3 is at place 2. CanPlay has already
        // refused numbers above the count.
        var step = Rules.Config<LoveDirectStepsDataProvider>(profile).StepsOf(directId)[stepId - 1];
        // A free step has a null price and goes straight to its record.
        if (step.Price is { } price && !profile.TrySpendResource(price.ResourceType, price.Price, Rules, cmd))
        {
            var owned = profile.GetResourceCount(price.ResourceType, Rules);
            Refuse($"Not enough resource {price.ResourceType}: ${owned}/${price.Price}", handler);
            return;
        }
        // Answer 2 to step 3 is kept as "2" under "3". Completing a step again replaces its
        // earlier outcome.
        RecordOf(profile, directId).CompletedSteps[stepId.ToString(CultureInfo.InvariantCulture)] = outcome.ToString(CultureInfo.InvariantCulture);
    }

    /// <summary>
    /// The steps are tested before the record, so even a conversation that has begun is refused
    /// when the config has no steps for it.
    /// </summary>
    bool CanPlay(VelmorinGameProfile profile, string directId, int stepId, [CallerMemberName] string handler = "")
    {
        var steps = Rules.Config<LoveDirectStepsDataProvider>(profile).StepsOf(directId);
        if (steps.Count == 0) return Refuse($"No steps for direct \"{directId}\" in config!", handler);
        if (stepId > steps.Count) return Refuse($"No step {stepId} in direct \"{directId}\"!", handler);

        // A conversation that has begun goes on, whatever became of its condition.
        if (profile.LoveDirect.Find(directId) is not null) return true;
        var direct = Rules.Config<LoveDirectDataProvider>(profile).Directs.GetValueOrDefault(directId);
        if (direct is null) return Refuse($"No direct \"{directId}\" in config!", handler);
        return direct.IsUnlocked(profile, Rules.QuestProgressController) || Refuse($"Direct \"{directId}\" is locked!", handler);
    }

    /// <summary>
    /// Call it only after CanPlay: it creates the record if missing, and the mere presence of one
    /// lifts the unlock condition.
    /// </summary>
    static LoveDirectDialogueServerData RecordOf(VelmorinGameProfile profile, string directId) => (profile.LoveDirect.Directs ??= new()).GetOrNew(directId);
}
