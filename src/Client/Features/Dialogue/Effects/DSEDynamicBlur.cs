namespace Velmorin.Client.Features;

/// <summary>Blurs the stage, as for somebody who is dizzy. Words and controls stay sharp.</summary>
public sealed class DSEDynamicBlur : DSESequenceEffect
{
    const float BlurMultiplier = 5;

    readonly LiveBlur blur = new();

    public override IReadOnlyList<DialogueSceneEffectType> EffectTypes => [DialogueSceneEffectType.DynamicBlur];

    protected override Node Layout() => blur.Fill();

    /// <summary>Every step sets out from the amount that the whole effect began with.</summary>
    public override Task Play(DialogueSceneEffectData data, SkipEffectData skip)
    {
        var from = blur.Amount;
        return Run(((DSEDynamicBlurData)data).Sequence.Select(step =>
            Tween.Between(from, BlurMultiplier * step.Strength, SetBlurAmount, skip.Seconds(step.Duration), (Ease)step.Ease)));
    }

    public override void ResetEffect()
    {
        base.ResetEffect();
        SetBlurAmount(0);
    }

    public void SetBlurAmount(float amount) => (blur.Amount, blur.Active) = (amount, amount > 0);
}
