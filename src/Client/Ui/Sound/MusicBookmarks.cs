namespace Velmorin.Client.Ui;

/// <summary>Where each piece of music stopped. Whoever moves about hears all of it, and not its beginning again and again.</summary>
sealed class MusicBookmarks(Func<double> now)
{
    /// <summary>Seconds after which a piece begins anew.</summary>
    const double Kept = 300;

    readonly Dictionary<string, (double Position, double LeftAt)> places = new(StringComparer.Ordinal);

    public void Leave(SoundClip clip, double position) => places[clip.Name] = (position, now());

    /// <summary>Seconds after its start.</summary>
    public double Find(SoundClip clip) => places.TryGetValue(clip.Name, out var place) && now() - place.LeftAt < Kept ? place.Position : 0;
}
