using SkiaSharp;

namespace Velmorin.Engine;

/// <summary>
/// A clip in memory: an animated WebP, still compressed. A picture that doesn't move counts as a clip of one second.
/// </summary>
public sealed class MovieClip
{
    readonly double[] ends;

    MovieClip(string name, byte[] file, SKCodec codec)
    {
        Name = name;
        Width = codec.Info.Width;
        Height = codec.Info.Height;
        var frames = codec.FrameInfo;
        ends = new double[Math.Max(1, frames.Length)];
        ends[0] = 1;
        for (var i = 0; i < frames.Length; i++) ends[i] = (i == 0 ? 0 : ends[i - 1]) + Math.Max(1, frames[i].Duration) / 1000.0;
        Bytes = file.Length;
        Parts = MovieFrame.ReadAll(file);
        if (Parts.Count == 0) Parts.Add(new(file, codec.Info.Rect, Blends: false, IsWipedAfter: false));
    }

    internal List<MovieFrame> Parts { get; }

    /// <summary>The address it was loaded by.</summary>
    public string Name { get; }

    public int Width { get; }

    public int Height { get; }

    public int Frames => ends.Length;

    /// <summary>Seconds.</summary>
    public double Length => ends[^1];

    /// <summary>Memory that it takes.</summary>
    public long Bytes { get; }

    /// <summary>May run on any thread.</summary>
    /// <exception cref="InvalidDataException">It is no picture.</exception>
    public static MovieClip Load(string name, byte[] webp)
    {
        using var data = SKData.CreateCopy(webp);
        using var codec = SKCodec.Create(data) ?? throw new InvalidDataException($"Clip '{name}' cannot be read.");
        return new MovieClip(name, webp, codec);
    }

    /// <summary>The frame that is seen at a time; the last one from the end on.</summary>
    public int FrameAt(double time)
    {
        var place = Array.BinarySearch(ends, time + 1e-6);
        return Math.Min(place < 0 ? ~place : place + 1, Frames - 1);
    }

    public MovieDecoder Decode() => new(this);
}
