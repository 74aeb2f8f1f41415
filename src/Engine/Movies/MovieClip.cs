using SkiaSharp;

namespace Velmorin.Engine;

/// <summary>
/// A clip in memory: an animated WebP, still compressed. A picture that doesn't move counts as a clip of one second.
/// </summary>
public sealed class MovieClip : IDisposable
{
    readonly SKData data;
    readonly double[] ends;

    MovieClip(string name, SKData data, SKCodec codec)
    {
        Name = name;
        this.data = data;
        Width = codec.Info.Width;
        Height = codec.Info.Height;
        var frames = codec.FrameInfo;
        ends = new double[Math.Max(1, frames.Length)];
        ends[0] = 1;
        for (var i = 0; i < frames.Length; i++) ends[i] = (i == 0 ? 0 : ends[i - 1]) + Math.Max(1, frames[i].Duration) / 1000.0;
    }

    /// <summary>The address it was loaded by.</summary>
    public string Name { get; }

    public int Width { get; }

    public int Height { get; }

    public int Frames => ends.Length;

    /// <summary>Seconds.</summary>
    public double Length => ends[^1];

    /// <summary>Memory that it takes.</summary>
    public long Bytes => data.Size;

    /// <summary>May run on any thread.</summary>
    /// <exception cref="InvalidDataException">It is no picture.</exception>
    public static MovieClip Load(string name, byte[] webp)
    {
        var data = SKData.CreateCopy(webp);
        using var codec = SKCodec.Create(data);
        if (codec is not null) return new MovieClip(name, data, codec);
        data.Dispose();
        throw new InvalidDataException($"Clip '{name}' cannot be read.");
    }

    /// <summary>The frame that is seen at a time; the last one from the end on.</summary>
    public int FrameAt(double time)
    {
        var place = Array.BinarySearch(ends, time + 1e-6);
        return Math.Min(place < 0 ? ~place : place + 1, Frames - 1);
    }

    public MovieDecoder Decode() => new(this, SKCodec.Create(data));

    public void Dispose() => data.Dispose();
}
