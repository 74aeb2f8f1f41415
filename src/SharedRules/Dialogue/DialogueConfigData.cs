namespace Velmorin.SharedRules;

/// <summary>One scene: its steps in the order of play.</summary>
public sealed class DialogueConfigData(string id, List<DialogueStepStaticData>? steps = null)
{
    public readonly string Id = id;
    public readonly List<DialogueStepStaticData> DialogSteps = steps ?? [];

    public int StepCount => DialogSteps.Count;

    public void AddStep(DialogueStepStaticData step) => DialogSteps.Add(step);

    /// <param name="stepNum">The position, counted from 0.</param>
    public DialogueStepStaticData? GetStep(int stepNum)
    {
        if (stepNum >= 0 && stepNum < StepCount) return DialogSteps[stepNum];
        LogUtil.LogError(this, $"stepNum should be within range [0, {StepCount})");
        return null;
    }
}

/// <param name="Id">The number in the sheet. It is for the author only: jumps count positions.</param>
public sealed record DialogueStepStaticData(int Id, DialogueSceneStepData SceneStepData);
