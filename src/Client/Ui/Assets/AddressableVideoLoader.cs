namespace Velmorin.Client.Ui;

/// <summary>A moving picture, by its address.</summary>
public sealed class AddressableVideoLoader() : AddressableAssetLoaderBase<MovieClip, Movie>(new Movie())
{
    /// <summary>Who waits for a film must not wait for ever: after so many seconds the game goes on without it.</summary>
    const double LongestWait = 5;

    /// <summary>Ends when it really plays.</summary>
    public async Task Play()
    {
        if (Target.Source is null) return;
        Target.Play();
        var latest = Game.Clocks.Real + LongestWait;
        while (!Target.IsPlaying)
        {
            if (Game.Clocks.Real >= latest)
            {
                LogUtil.LogWarning(this, $"{Target.Source?.Name} doesn't start");
                return;
            }
            await Game.Frame.Next(Life);
        }
    }

    protected override void SetTargetAsset(MovieClip asset)
    {
        Target.Source = asset;
        Target.Prepare();
    }

    protected override void CleanupTarget() => Target.Source = null;

    protected override bool HasSameAsset(string address) => Target.Source?.Name == address;
}
