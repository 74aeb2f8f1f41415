namespace Velmorin.SharedRules;

public sealed class BattlePassStepsConfigProvider : IConfigDataProvider
{
    /// <summary>By the id of their pass.</summary>
    public OrderedDictionary<string, BattlePassStepsConfigData> battlePassSteps = [];

    public override string SheetName => "BattlePassSteps";

    protected override void FillFromSheetData(IReadOnlyList<SheetRow> data)
    {
        var steps = data.Select(row => new BattlePassStepConfigData(row.Text("id"), row.Int("step_id"), row.UInt64("step_value"),
            row.RewardsOrNone(), row.RewardsOrNone("premium_"), row.Bool("is_gold_visual", false)));
        battlePassSteps = [];
        foreach (var pass in steps.GroupBy(step => step.Id)) battlePassSteps.Add(pass.Key, new BattlePassStepsConfigData([.. pass]));
    }
}

/// <param name="Steps">In the order of the sheet: the profile counts their positions.</param>
public sealed record BattlePassStepsConfigData(List<BattlePassStepConfigData> Steps);

/// <param name="StepId">The number that the player sees.</param>
/// <param name="StepValue">The progress that reaches it.</param>
public sealed record BattlePassStepConfigData(
    string Id, int StepId, ulong StepValue, List<RewardBase> FreeRewards, List<RewardBase> PremiumRewards, bool is_gold_visual);
