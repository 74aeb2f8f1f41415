namespace Velmorin.Client.Features;

/// <summary>What the stage does where a scene says nothing, and the presets that scenes may name. The game's own scenes name none.</summary>
public sealed class DSECharacterDirectorSettings
{
    /// <summary>As a preset's name: the record's own values.</summary>
    public const string Empty = "Empty";

    public DSETextBubblePreset DefaultBubblePreset { get; init; } = DSETextBubblePreset.Default;
    public TextBubbleTypingSettings DefaultTypingSettings { get; init; } = new(SymbolsPerSecond: 45);
    public string DefaultExpression { get; init; } = "idle";
    public float DefaultAnimationMix { get; init; } = FigureState.DefaultMix;
    public CharacterVisualType DefaultVisualType { get; init; } = CharacterVisualType.Skeleton;

    /// <summary>The speaker.</summary>
    public CharacterSelectionState ActiveCharacterState { get; init; } = new(1, Motion.Change.Seconds, Motion.Change.Ease, Colors.White);

    /// <summary>Those who listen.</summary>
    public CharacterSelectionState InactiveCharacterState { get; init; } = new(0.97f, Motion.Change.Seconds, Motion.Change.Ease, Colors.Hex(0xB4AEC4));

    public Curve DefaultQteCurve { get; init; } = Curve.Lines((0, 1), (1.8f, 0));

    public PresetList<CharacterTransitionData> TransitionPresets { get; } = [];
    public PresetList<PointCameraPresetData> PointCameraPresets { get; } = [];
    public PresetList<CameraShakePresetData> CameraShakePresets { get; } = [];
    public PresetList<EyeBlinkPresetData> EyeBlinkPresets { get; } = [];
    public PresetList<FadePresetData> FadePresets { get; } = [];
    public PresetList<Curve> QtePresets { get; } = [];

    public static bool CanUsePresetName(string? name) => !string.IsNullOrEmpty(name) && name != Empty;

    public CharacterTransitionData? GetTransitionPreset(string? name) => TransitionPresets.Get(name);

    public FadePresetData? GetFadePreset(string? name) => FadePresets.Get(name);

    public Curve GetQteCurve(string? name) => QtePresets.Get(name) ?? DefaultQteCurve;
}

/// <summary>Values by their names, to the letter. Of two with one name the first counts.</summary>
public sealed class PresetList<T> : List<(string Name, T Value)> where T : class
{
    /// <summary>What an author can choose from.</summary>
    public List<string> Names => [.. this.Select(preset => preset.Name), DSECharacterDirectorSettings.Empty];

    public T? Get(string? name) => Find(preset => preset.Name == name).Value;
}

public sealed record TextBubbleTypingSettings(float SymbolsPerSecond = 40, Ease Ease = Ease.Linear);

/// <summary>How a character looks while it speaks, listens or waits to be picked, and how it gets there.</summary>
public sealed record CharacterSelectionState(float ScaleValue, float ScaleDuration, Ease ScaleEase, SKColor Color, float PosY = 0);
