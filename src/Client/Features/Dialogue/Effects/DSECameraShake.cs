namespace Velmorin.Client.Features;

/// <summary>Throws the stage inside it about. Single shakes add up, and each dies down by itself.</summary>
public sealed class DSECameraShake : DSEBaseEffect, IUpdates
{
    const float MaxTranslation = 10;
    const float MaxRotation = 1.5f;
    const float Smoothing = 0.92f;

    readonly List<Shake> running = [];
    Shake? persistent;
    int seed;

    public override IReadOnlyList<DialogueSceneEffectType> EffectTypes =>
        [DialogueSceneEffectType.CameraShake, DialogueSceneEffectType.CameraShakePersistent];

    public override async Task Play(DialogueSceneEffectData data, SkipEffectData skip)
    {
        var (shake, token) = ((DSECameraShakeData)data, SceneEndCt);
        await Game.Frame.Next(token);
        await Wait(shake.Delay, token);
        if (shake.Type == DialogueSceneEffectType.CameraShake) await ShakeCamera(shake.PresetData, skip.NeedFastForward);
        else PersistentShakeCamera(shake.PresetData);
    }

    /// <summary>Takes its time also when it is told to finish.</summary>
    public Task ShakeCamera(CameraShakePresetData data, bool fastForward)
    {
        var (shake, seconds) = (new Shake(seed += 3, data), fastForward ? 0 : data.Time);
        running.Add(shake);
        shake.Tween = this.Play(Tween.Between(1, 0, strength => shake.Strength = strength, seconds, (Ease)data.Ease).OnComplete(() => running.Remove(shake)));
        return Wait(seconds, SceneEndCt);
    }

    /// <summary>Goes on until the next of its kind, or the dialogue's end.</summary>
    public void PersistentShakeCamera(CameraShakePresetData data) => persistent = new(0, data);

    public override void ForceFinish()
    {
        foreach (var shake in running.ToArray()) shake.Tween?.Complete();
    }

    public override void ResetEffect()
    {
        ForceFinish();
        (persistent, Position, Rotation) = (null, Vector2.Zero, 0);
    }

    void IUpdates.Update()
    {
        var time = (float)Game.Clocks.Game;
        var target = persistent?.At(time) ?? Vector3.Zero;
        foreach (var shake in running) target += shake.At(time);
        var now = Vector3.Lerp(new(Position, Rotation), target, Smoothing);
        // Only what stands exactly still is cheap to draw.
        if (target == Vector3.Zero && now.Length() < 0.01f) now = Vector3.Zero;
        (Position, Rotation) = (new(now.X, now.Y), now.Z);
    }

    sealed class Shake(int seed, CameraShakePresetData data)
    {
        public float Strength = 1;
        public Tween? Tween;

        /// <summary>To the right, upwards, and degrees.</summary>
        public Vector3 At(float time)
        {
            var reach = data.Translation * MaxTranslation;
            return Strength * new Vector3(reach * Swing(0), reach * Swing(1), data.Rotation * MaxRotation * Swing(2));

            float Swing(int axis) => 2 * Noise.Perlin(seed + axis, time * data.Frequency) - 1;
        }
    }
}
