using System.Text.Json.Serialization;

namespace Velmorin.SharedRules;

/// <summary>Moves the camera to a point of a character or, without one, to the place in <see cref="PresetData"/>.</summary>
public sealed class DSEPointCameraData() : DialogueSceneEffectData(DialogueSceneEffectType.PointCamera), IJsonOnDeserialized
{
    public string? CharacterName, InterestPoint;
    public PointCameraPresetData PresetData = new();
    public SceneEase? Ease;

    /// <summary>Seconds before a jump. A movement waits twice as long, and scenes are timed for that.</summary>
    public float Delay;

    /// <summary>The older form of <see cref="PresetData"/>; it wins, and is gone once the record has been read.</summary>
    public float? X, Y, Zoom, Time;

    void IJsonOnDeserialized.OnDeserialized()
    {
        if ((X ?? Y ?? Zoom ?? Time) is not null) PresetData = new(X ?? 0, Y ?? 0, Zoom ?? 0, Time ?? 0);
        X = Y = Zoom = Time = null;
    }
}

/// <param name="X">A share of the stage, from the left.</param>
/// <param name="Y">A share of the stage, from below.</param>
/// <param name="Time">Seconds; 0 jumps.</param>
public sealed record PointCameraPresetData(float X = 0, float Y = 0, float Zoom = 0, float Time = 0);
