/*
 * Turns a blink record into tweens over one number of the lids' material, the only place where the
 * openness is kept, so a new blink sets out from wherever the last one left the lids.
 */
namespace Velmorin.Client.Features;

/// <summary>The player's own eyelids.</summary>
public sealed class DSEEyeBlink : DSESequenceEffect
{
    const string OpennessProperty = "_DSEEyeOpenness";

    readonly Eyelids eyelids = new(SKColors.Black);

    public override IReadOnlyList<DialogueSceneEffectType> EffectTypes => [DialogueSceneEffectType.EyeBlink];

    public float Openness => eyelids.Material.GetNumber(OpennessProperty);

    protected override Node Layout() => eyelids.Fill();

    public override Task Play(DialogueSceneEffectData data, SkipEffectData skip)
    {
        var blink = (DSEEyeBlinkData)data;
        // Without a colour the lids keep theirs; one that can't be read drops the whole blink,
        // steps included.
        if (!string.IsNullOrEmpty(blink.Color))
        {
            if (ReadColor(blink.Color) is not { } color) return Task.CompletedTask;
            SetColor(color);
        }
        // A record with only a colour leaves a running blink alone, which RunTimed would stop.
        if (blink.Sequence.Count == 0) return Task.CompletedTask;
        return RunTimed(blink.Sequence.Select(step => Tween.To(() => Openness, SetOpenness, step.Value, skip.Seconds(step.Duration), (Ease)step.Ease)));
    }

    public override void ResetEffect()
    {
        base.ResetEffect();
        SetColor(SKColors.Black);
        SetOpenness(1);
    }

    public void SetColor(SKColor color) => eyelids.Color = color;

    public void SetOpenness(float amount) => eyelids.Material.SetNumber(OpennessProperty, amount);
}
