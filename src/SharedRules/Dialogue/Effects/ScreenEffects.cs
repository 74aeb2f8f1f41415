namespace Velmorin.SharedRules;

/// <summary>Colours the whole screen, step by step.</summary>
public sealed class DSEFadeData() : DialogueSceneEffectData(DialogueSceneEffectType.Fade)
{
    /// <summary>A fade of the settings, in place of <see cref="Sequence"/>.</summary>
    public FadePresetName? FadePreset;
    public List<FadeTween> Sequence = [];

    public FadePresetData Fade => new(Sequence);
}

/// <param name="Color">As in HTML: "#000", "#00000080", "white".</param>
public readonly record struct FadeTween(string? Color, float Duration, SceneEase Ease);

public sealed class FadePresetData(List<FadeTween>? sequence)
{
    public readonly List<FadeTween> Sequence = sequence ?? [];
}

/// <summary>Shakes the stage once, or from now on.</summary>
public sealed class DSECameraShakeData() : DialogueSceneEffectData(DialogueSceneEffectType.CameraShake)
{
    public float Delay, Time;
    public SceneEase Ease;
    public float Translation, Rotation, Frequency;

    public CameraShakePresetData PresetData => new(Time, Ease, Translation, Rotation, Frequency);
}

/// <param name="Ease">How a single shake dies down.</param>
public sealed record CameraShakePresetData(float Time, SceneEase Ease, float Translation, float Rotation, float Frequency);

/// <summary>Blurs the stage.</summary>
public sealed class DSEDynamicBlurData() : DialogueSceneEffectData(DialogueSceneEffectType.DynamicBlur)
{
    public List<BlurTween> Sequence = [];
}

public readonly record struct BlurTween(float Strength, float Duration, SceneEase Ease);

/// <summary>The player's own eyes close and open.</summary>
public sealed class DSEEyeBlinkData() : DialogueSceneEffectData(DialogueSceneEffectType.EyeBlink)
{
    public string? Color;
    public List<EyeBlinkTween> Sequence = [];

    public EyeBlinkPresetData PresetData => new(Sequence);
}

/// <param name="Value">0 is closed, 1 open.</param>
public readonly record struct EyeBlinkTween(float Value, float Duration, SceneEase Ease);

public sealed class EyeBlinkPresetData(List<EyeBlinkTween>? sequence)
{
    public readonly List<EyeBlinkTween> Sequence = sequence ?? [];
}
