namespace Velmorin.Engine;

/// <summary>
/// Plays nothing, but keeps the time as if it did, by the clock it is given, and writes down what would be heard.
/// For tests, and for machines where not even a pretended device opens.
/// </summary>
/// <param name="now">Seconds of the clock that the sounds run by.</param>
public sealed class SilentSound(Func<double> now) : ISound
{
    readonly float[] volumes = new float[Enum.GetValues<SoundGroup>().Length];
    readonly List<ISoundSource> sources = [];
    readonly Queue<string> played = [];

    /// <summary>All sources in the order in which they were made.</summary>
    public IReadOnlyList<ISoundSource> Sources => sources;

    /// <summary>Names of the clips that were started last, oldest first, at most 100.</summary>
    public IReadOnlyCollection<string> Played => played;

    public bool IsHeard { get; set; } = true;

    public ISoundSource CreateSource(SoundGroup group)
    {
        var source = new Source(this, group);
        sources.Add(source);
        return source;
    }

    public float GetVolume(SoundGroup group) => volumes[(int)group];

    public void SetVolume(SoundGroup group, float decibels) => volumes[(int)group] = decibels;

    public void Dispose() { }

    double Now => now();

    void Note(SoundClip clip)
    {
        if (played.Count == 100) played.Dequeue();
        played.Enqueue(clip.Name);
    }

    sealed class Source(SilentSound sound, SoundGroup group) : ISoundSource
    {
        SoundClip? clip;
        float pitch = 1;
        bool started;
        bool disposed;
        // Where in the clip it was at that time; a new pitch counts from there.
        double position, since;

        public SoundGroup Group => group;

        public SoundClip? Clip
        {
            get => clip;
            set
            {
                if (clip != value) Stop();
                clip = value;
            }
        }

        public float Volume { get; set; } = 1;

        public float Pitch
        {
            get => pitch;
            set
            {
                position = Elapsed;
                since = sound.Now;
                pitch = value;
            }
        }

        public bool Loop { get; set; }

        public bool IsPlaying
        {
            get
            {
                // A real device has nothing left to ask then.
                ObjectDisposedException.ThrowIf(disposed, this);
                return started && (Loop || Elapsed < clip!.Length - 1e-6);
            }
        }

        public double Position => clip is null ? 0 : Elapsed % clip.Length;

        double Elapsed => position + (sound.Now - since) * pitch;

        public void Play(double from = 0)
        {
            if (clip is null) return;
            started = true;
            position = from;
            since = sound.Now;
            sound.Note(clip);
        }

        public void Stop() => started = false;

        public void Dispose()
        {
            Stop();
            disposed = true;
            sound.sources.Remove(this);
        }
    }
}
