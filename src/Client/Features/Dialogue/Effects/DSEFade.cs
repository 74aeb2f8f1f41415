/*
 * Paints one colour over the node's whole area and takes it through the steps of a preset or of
 * the record itself; the tweens read and write the same field that Draw paints.
 */
namespace Velmorin.Client.Features;

/// <summary>Colours the whole screen.</summary>
public sealed class DSEFade : DSESequenceEffect
{
    SKColor color;

    public override IReadOnlyList<DialogueSceneEffectType> EffectTypes => [DialogueSceneEffectType.Fade];

    public SKColor FadeColor => color;

    public override Task Play(DialogueSceneEffectData data, SkipEffectData skip)
    {
        // Run would only stop the earlier fade halfway; finished first, its last colour is where
        // this one starts.
        ForceFinish();
        var fade = (DSEFadeData)data;
        var preset = DSECharacterDirectorSettings.CanUsePresetName(fade.FadePreset) ? Dependencies.Settings.GetFadePreset(fade.FadePreset) : fade.Fade;
        return RunTimed((preset?.Sequence ?? []).Select(step =>
            Tween.To(() => color, SetFadeColor, ParseColor(step.Color), skip.Seconds(step.Duration), (Ease)step.Ease)));
    }

    public override void ResetEffect()
    {
        base.ResetEffect();
        SetFadeColor(SKColors.Empty);
    }

    public void SetFadeColor(SKColor value) => Look(ref color, value);

    /// <summary>
    /// Missing and unreadable text both give the transparent colour, the latter with a logged
    /// error, so the step still runs.
    /// </summary>
    public SKColor ParseColor(string? text) => string.IsNullOrEmpty(text) ? SKColors.Empty : ReadColor(text) ?? SKColors.Empty;

    protected override bool CoversCanvas => color.Alpha == 255;

    protected override void Draw(Canvas canvas)
    {
        if (color.Alpha > 0) canvas.Skia.DrawRect(0, 0, Size.X, Size.Y, canvas.Solid(color));
    }
}
