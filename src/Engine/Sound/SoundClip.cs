using NVorbis;

namespace Velmorin.Engine;

/// <summary>
/// A sound in memory. Short ones are decoded once and kept; long ones stay compressed and are decoded while they play.
/// The same sound loaded twice is equal: its name counts.
/// </summary>
public sealed record SoundClip
{
    const double LongestDecoded = 30;

    readonly byte[]? compressed;
    readonly float[]? samples;

    SoundClip(string name, byte[] ogg)
    {
        Name = name;
        using var reader = Open(ogg);
        Channels = reader.Channels;
        SampleRate = reader.SampleRate;
        Length = (double)reader.TotalSamples / SampleRate;
        if (Length > LongestDecoded)
        {
            compressed = ogg;
            return;
        }
        samples = new float[reader.TotalSamples * Channels];
        var filled = 0;
        while (filled < samples.Length && reader.ReadSamples(samples, filled, samples.Length - filled) is > 0 and var read) filled += read;
    }

    /// <summary>The address it was loaded by.</summary>
    public string Name { get; }

    /// <summary>Seconds at normal pitch.</summary>
    public double Length { get; }

    public int Channels { get; }

    public int SampleRate { get; }

    /// <summary>Memory that it takes.</summary>
    public long Bytes => compressed?.Length ?? samples!.Length * (long)sizeof(float);

    /// <summary>Reads an Ogg Vorbis file; may run on any thread.</summary>
    /// <exception cref="InvalidDataException">It is no such file.</exception>
    public static SoundClip Load(string name, byte[] ogg)
    {
        try
        {
            return new SoundClip(name, ogg);
        }
        catch (Exception error) when (error is not OutOfMemoryException)
        {
            throw new InvalidDataException($"Sound '{name}' cannot be read: {error.Message}", error);
        }
    }

    public bool Equals(SoundClip? other) => other is not null && other.Name == Name;

    public override int GetHashCode() => Name.GetHashCode(StringComparison.Ordinal);

    /// <summary>Starts a pass through the samples; each pass has a place of its own.</summary>
    public ISampleReader Read() => samples is not null ? new DecodedReader(samples) : new StreamedReader(Open(compressed!));

    static VorbisReader Open(byte[] ogg) => new(new MemoryStream(ogg, writable: false), closeOnDispose: true);

    sealed class DecodedReader(float[] samples) : ISampleReader
    {
        int position;

        public int Read(float[] buffer, int offset, int count)
        {
            count = Math.Min(count, samples.Length - position);
            Array.Copy(samples, position, buffer, offset, count);
            position += count;
            return count;
        }

        public void Rewind() => position = 0;

        public void Dispose() { }
    }

    sealed class StreamedReader(VorbisReader reader) : ISampleReader
    {
        public int Read(float[] buffer, int offset, int count) => reader.ReadSamples(buffer, offset, count);

        public void Rewind() => reader.SeekTo(0);

        public void Dispose() => reader.Dispose();
    }
}

/// <summary>One pass through a clip's samples, channels interleaved.</summary>
public interface ISampleReader : IDisposable
{
    /// <summary>Returns how many samples were written; 0 at the end.</summary>
    int Read(float[] buffer, int offset, int count);

    void Rewind();
}
