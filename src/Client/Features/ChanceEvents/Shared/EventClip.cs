namespace Velmorin.Client.Features;

/// <summary>A clip behind a whole screen. It fades in over the still picture once it really plays.</summary>
public sealed class EventClip : Node
{
    readonly AddressableVideoLoader video = new();
    Lifetime loading = Lifetime.Over;

    public EventClip()
    {
        this.Fill();
        Alpha = 0;
        Add(video.Fill());
    }

    public bool IsPlaying => video.Target.IsPlaying;

    /// <summary>Ends when it plays. An empty name shows none; a later call takes over. The clip is let go when the showing ends.</summary>
    public async Task LoadCustomBgVideo(string videoName, Lifetime showing)
    {
        loading.End();
        var load = loading = showing.Nested();
        load.OnEnd(() =>
        {
            Alpha = 0;
            video.Release();
        });
        if (videoName.Length == 0 || !await video.Load(videoName, load)) return;
        video.Target.Loop = true;
        await video.Play();
        if (load.IsOver) return;
        load.OnEnd(this.Play(this.FadeTo(1, Motion.Progress.Seconds)).Stop);
    }
}
