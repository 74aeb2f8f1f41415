namespace Velmorin.Client.Features;

/// <summary>A ring that the player taps in time; the grade decides how the scene goes on. Also a replay waits for the tap.</summary>
public sealed class DSEQteCircle : DSEBaseEffect
{
    public override IReadOnlyList<DialogueSceneEffectType> EffectTypes => [DialogueSceneEffectType.QteCircle];

    public QteCurveIndicator Indicator { get; } = new();

    protected override Node Layout() => Indicator;

    public override async Task Play(DialogueSceneEffectData data, SkipEffectData skip)
    {
        var (qte, token) = ((DSEQteCircleData)data, SceneEndCt);
        Indicator.Place(qte.Position);
        var curve = Dependencies.Settings.GetQteCurve(qte.Preset);
        var grade = await Indicator.Init(curve, token, waitForResultAnimation: false);
        while (grade == QteCurveIndicator.QteCircleResult.Miss && qte.RepeatOnMiss) grade = await Indicator.Init(curve, token, waitForResultAnimation: false);

        var step = grade switch
        {
            QteCurveIndicator.QteCircleResult.Perfect => qte.PerfectStep,
            QteCurveIndicator.QteCircleResult.Good => qte.GoodStep,
            _ => qte.MissStep,
        };
        // One earlier than a jump to the same number: the scenes are written for that.
        if (step is { } number) Controller.SetNextPlayedStepId(number - 1);
    }

    public override void ResetEffect() => Indicator.Hide(instant: true);
}
