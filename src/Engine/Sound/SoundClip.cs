using NVorbis;

namespace Velmorin.Engine;

/// <summary>
/// A sound. Short ones are decoded once and kept, in 16 bits; long ones stay in their file and are decoded while they play.
/// The same sound loaded twice is equal: its name counts.
/// </summary>
public sealed record SoundClip
{
    const double LongestDecoded = 10;

    /// <summary>Samples are read ahead of what is heard, so a pass rests a little behind the place that it was left at.</summary>
    const double ReadAhead = 0.2;

    readonly string path;
    readonly short[]? samples;

    /// <summary>The last pass through the file, from where it was left: music that comes back mostly goes on there.</summary>
    VorbisReader? resting;

    SoundClip(string name, string path)
    {
        (Name, this.path) = (name, path);
        resting = new VorbisReader(path);
        Channels = resting.Channels;
        SampleRate = resting.SampleRate;
        Length = (double)resting.TotalSamples / SampleRate;
        if (Length > LongestDecoded) return;
        using (resting) samples = Decode(resting);
        resting = null;
    }

    /// <summary>The address it was loaded by.</summary>
    public string Name { get; }

    /// <summary>Seconds at normal pitch.</summary>
    public double Length { get; }

    public int Channels { get; }

    public int SampleRate { get; }

    /// <summary>Memory that it takes.</summary>
    public long Bytes => (samples?.Length ?? 0L) * sizeof(short);

    /// <summary>Reads an Ogg Vorbis file; may run on any thread.</summary>
    /// <exception cref="InvalidDataException">It is no such file.</exception>
    public static SoundClip Load(string name, string path)
    {
        try
        {
            return new SoundClip(name, path);
        }
        catch (Exception error) when (error is not OutOfMemoryException)
        {
            throw new InvalidDataException($"Sound '{name}' cannot be read: {error.Message}", error);
        }
    }

    public bool Equals(SoundClip? other) => other is not null && other.Name == Name;

    public override int GetHashCode() => Name.GetHashCode(StringComparison.Ordinal);

    /// <summary>Starts a pass through the samples; each pass has a place of its own.</summary>
    /// <param name="from">Seconds after the clip's start.</param>
    public ISampleReader Read(double from = 0)
    {
        var frame = (long)(Math.Clamp(from, 0, Length) * SampleRate);
        return samples is not null ? new DecodedReader(samples, (int)frame * Channels) : new StreamedReader(this, frame);
    }

    /// <summary>Reads up to the place: the decoder's own search at times ends behind its packet, and reading from there never ends.</summary>
    VorbisReader OpenAt(long frame)
    {
        var reader = Interlocked.Exchange(ref resting, null) ?? new VorbisReader(path);
        if (reader.SamplePosition > (frame == 0 ? 0 : frame + ReadAhead * SampleRate)) reader.SeekTo(0);
        var part = new float[4096 * Channels];
        while (frame - reader.SamplePosition is > 0 and var left && reader.ReadSamples(part, 0, (int)Math.Min(left, 4096) * Channels) > 0) { }
        return reader;
    }

    static short[] Decode(VorbisReader reader)
    {
        var (samples, part) = (new short[reader.TotalSamples * reader.Channels], new float[4096]);
        var filled = 0;
        while (filled < samples.Length && reader.ReadSamples(part, 0, Math.Min(part.Length, samples.Length - filled)) is > 0 and var read)
        {
            foreach (var sample in part.AsSpan(0, read)) samples[filled++] = (short)MathF.Round(Math.Clamp(sample, -1, 1) * short.MaxValue);
        }
        return samples;
    }

    sealed class DecodedReader(short[] samples, int position) : ISampleReader
    {
        public bool IsReady => true;

        public int Read(float[] buffer, int offset, int count)
        {
            count = Math.Min(count, samples.Length - position);
            for (var i = 0; i < count; i++) buffer[offset + i] = samples[position++] / (float)short.MaxValue;
            return count;
        }

        public void Rewind() => position = 0;

        public void Dispose() { }
    }

    sealed class StreamedReader(SoundClip clip, long frame) : ISampleReader
    {
        readonly Task<VorbisReader> opening = Task.Run(() => clip.OpenAt(frame));

        public bool IsReady => opening.IsCompleted;

        public int Read(float[] buffer, int offset, int count) => opening.Result.ReadSamples(buffer, offset, count);

        public void Rewind() => opening.Result.SeekTo(0);

        public void Dispose() => opening.ContinueWith(opened => Interlocked.Exchange(ref clip.resting, opened.Result)?.Dispose(), TaskContinuationOptions.OnlyOnRanToCompletion);
    }
}

/// <summary>One pass through a clip's samples, channels interleaved.</summary>
public interface ISampleReader : IDisposable
{
    /// <summary>False while its file is opened aside. To read then is to wait.</summary>
    bool IsReady { get; }

    /// <summary>Returns how many samples were written; 0 at the end.</summary>
    int Read(float[] buffer, int offset, int count);

    void Rewind();
}
