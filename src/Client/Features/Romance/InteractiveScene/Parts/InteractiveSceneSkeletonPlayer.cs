namespace Velmorin.Client.Features;

/// <summary>Plays the animations that pose data names. One that the figure lacks is told to the log, and the visit goes on.</summary>
public sealed class InteractiveSceneSkeletonPlayer(Figure target)
{
    public void PlayLoop(string? anim)
    {
        if (target.State is not { } state || string.IsNullOrEmpty(anim)) return;
        if (target.HasAnimation(anim))
        {
            state.Play(anim, loop: true);
            return;
        }
        LogUtil.LogError(this, Lacks(anim));
        state.ClearTracks();
    }

    /// <summary>Ends with the animation, or when another takes its place.</summary>
    public async Task PlayOneShot(string? anim, CancellationToken token)
    {
        if (target.State is not { } state || string.IsNullOrEmpty(anim)) return;
        if (!target.HasAnimation(anim))
        {
            LogUtil.LogError(this, Lacks(anim));
            return;
        }
        var run = state.Play(anim);
        await target.Game.Frame.Until(() => run.Over.IsSet || run.TrackTime >= run.Duration, token);
    }

    string Lacks(string anim) => $"{target.Data!.Name} has no animation \"{anim}\"";
}
