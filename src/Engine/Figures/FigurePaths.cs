using System.Text;
using SkiaSharp;

namespace Velmorin.Engine;

/// <summary>The outlines of all parts, one a line. A figure needs some 300 of 8,000, so each is read from the file when first used.</summary>
internal sealed class FigurePaths
{
    readonly string file;
    readonly int[] starts;
    readonly SKPath?[] read;

    public FigurePaths(string file)
    {
        this.file = file;
        using var text = File.OpenRead(file);
        var (found, part) = (new List<int> { 0 }, new byte[64 << 10]);
        for (var before = 0; text.Read(part) is > 0 and var count; before += count)
        {
            for (var at = 0; part.AsSpan(at..count).IndexOf((byte)'\n') is >= 0 and var length;) found.Add(before + (at += length + 1));
        }
        starts = [.. found];
        read = new SKPath?[starts.Length - 1];
    }

    public SKPath this[int index]
    {
        get
        {
            if (Volatile.Read(ref read[index]) is { } known) return known;
            var path = SKPath.ParseSvgPathData(Line(index));
            _ = path.Bounds; // worked out now, so that threads which share the path only read it
            return Interlocked.CompareExchange(ref read[index], path, null) ?? path;
        }
    }

    string Line(int index)
    {
        var line = new byte[starts[index + 1] - starts[index] - 1];
        using var text = File.OpenHandle(file);
        RandomAccess.Read(text, line, starts[index]);
        return Encoding.ASCII.GetString(line);
    }
}
