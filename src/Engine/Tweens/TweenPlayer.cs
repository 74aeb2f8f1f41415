namespace Velmorin.Engine;

/// <summary>Runs tweens. The frame loop moves it on once a frame; nothing here allocates while they run.</summary>
/// <param name="onError">Takes what a tween's setter or callback throws during a frame; that tween ends, the others go on.</param>
public sealed class TweenPlayer(Clocks clocks, Action<Exception> onError)
{
    readonly List<Tween> running = new(800);

    /// <summary>How many run now.</summary>
    public int Count => running.Count;

    /// <summary>Starts a tween. What is due at its start happens inside the call; with a duration of 0 that is all of it.</summary>
    public T Play<T>(T tween) where T : Tween
    {
        tween.Start(Now(tween));
        if (tween.IsRunning) running.Add(tween);
        return tween;
    }

    /// <summary>Brings one to the time of this frame before its turn. Whoever puts another in its place in every frame would see neither move.</summary>
    public void Advance(Tween? tween) => tween?.Step(Now(tween));

    /// <summary>Brings all tweens to the time of this frame, in the order in which they were started.</summary>
    internal void Update()
    {
        // A callback may start new ones; they join behind and have had their first step.
        var count = running.Count;
        for (var i = 0; i < count; i++)
        {
            var tween = running[i];
            try
            {
                tween.Step(Now(tween));
            }
            catch (Exception error)
            {
                onError(error);
            }
        }
        running.RemoveAll(static tween => !tween.IsRunning);
    }

    double Now(Tween tween) => clocks.Now(tween.IsUnscaled ? Clock.Real : Clock.Game);
}
