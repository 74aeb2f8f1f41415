using System.Text;
using SkiaSharp;

namespace Velmorin.Engine;

/// <summary>The outlines of all parts, one a line. A figure needs some 300 of 8,000, so each is read when first used.</summary>
internal sealed class FigurePaths
{
    readonly byte[] text;
    readonly int[] starts;
    readonly SKPath?[] read;

    public FigurePaths(byte[] text)
    {
        this.text = text;
        var found = new List<int> { 0 };
        for (int at = 0; text.AsSpan(at).IndexOf((byte)'\n') is >= 0 and var length;) found.Add(at += length + 1);
        starts = [.. found];
        read = new SKPath?[starts.Length - 1];
    }

    public SKPath this[int index]
    {
        get
        {
            if (Volatile.Read(ref read[index]) is { } known) return known;
            var path = SKPath.ParseSvgPathData(Encoding.ASCII.GetString(text, starts[index], starts[index + 1] - starts[index] - 1));
            _ = path.Bounds; // worked out now, so that threads which share the path only read it
            return Interlocked.CompareExchange(ref read[index], path, null) ?? path;
        }
    }
}
