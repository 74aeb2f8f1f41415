using NVorbis;

namespace Velmorin.Engine;

/// <summary>
/// A sound. Short ones are decoded once and kept, in 16 bits; long ones stay in their file and are decoded while they play.
/// The same sound loaded twice is equal: its name counts.
/// </summary>
public sealed record SoundClip
{
    const double LongestDecoded = 10;

    readonly string path;
    readonly short[]? samples;

    SoundClip(string name, string path)
    {
        (Name, this.path) = (name, path);
        using var reader = Open();
        Channels = reader.Channels;
        SampleRate = reader.SampleRate;
        Length = (double)reader.TotalSamples / SampleRate;
        if (Length <= LongestDecoded) samples = Decode(reader);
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
        return samples is not null ? new DecodedReader(samples, (int)frame * Channels) : new StreamedReader(Task.Run(() => Open(frame)));
    }

    VorbisReader Open(long frame = 0)
    {
        var reader = new VorbisReader(path);
        if (frame > 0) reader.SeekTo(frame);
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

        public int Read(float[] buffer, int offset, int count)
        {
            count = Math.Min(count, samples.Length - position);
            for (var i = 0; i < count; i++) buffer[offset + i] = samples[position++] / (float)short.MaxValue;
            return count;
        }

        public void Rewind() => position = 0;

        public void Dispose() { }
    }

    /// <summary>Opening takes half a frame, so it happens aside.</summary>
    sealed class StreamedReader(Task<VorbisReader> opening) : ISampleReader
    {
        public int Read(float[] buffer, int offset, int count) => opening.Result.ReadSamples(buffer, offset, count);

        public void Rewind() => opening.Result.SeekTo(0);

        public void Dispose() => opening.ContinueWith(static opened => opened.Result.Dispose(), TaskContinuationOptions.OnlyOnRanToCompletion);
    }
}

/// <summary>One pass through a clip's samples, channels interleaved.</summary>
public interface ISampleReader : IDisposable
{
    /// <summary>Returns how many samples were written; 0 at the end.</summary>
    int Read(float[] buffer, int offset, int count);

    void Rewind();
}
