namespace Velmorin.Client.Features;

/// <summary>Asks for a replay that rushes through the first steps of each dialogue.</summary>
/// <param name="ChoicesAnswers">What is answered on the way, in the order of the choices.</param>
public sealed record SkipDialogueData(int SkipFirstStepsCount, IReadOnlyList<int> ChoicesAnswers)
{
    public static SkipDialogueData Empty { get; } = new(0, []);
}

/// <summary>What a replay asks of one step.</summary>
/// <param name="NeedFastForward">Nothing takes time, and the next step follows by itself.</param>
public readonly record struct SkipEffectData(bool NeedFastForward, int ChoiceAnswer)
{
    /// <summary>How long something takes in this step.</summary>
    public float Seconds(float usually) => NeedFastForward ? 0 : usually;
}

public static class SkipEffectDataFactory
{
    public static SkipEffectData CreateSkipData(IReadOnlyList<DialogueStepStaticData> steps, int current, SkipDialogueData replay) =>
        new(current < replay.SkipFirstStepsCount, GetChoiceAnswerIndex(steps, current, replay));

    public static int GetChoiceAnswerIndex(IReadOnlyList<DialogueStepStaticData> steps, int current, SkipDialogueData replay) =>
        replay.ChoicesAnswers.ElementAtOrDefault(steps.Take(current).Sum(step => step.SceneStepData.Effects.OfType<DSEChoiceData>().Count()));
}
