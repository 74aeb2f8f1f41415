using System.Buffers.Binary;
using SkiaSharp;

namespace Velmorin.Engine;

/// <summary>
/// One frame of an animated WebP: a picture of its own, to be laid on a part of the frame before. Skia can put frames together too,
/// but it blends every pixel, which takes three times as long where little moves.
/// </summary>
/// <param name="Blends">What is clear in it keeps what was there.</param>
/// <param name="IsWipedAfter">Its area is clear again before the next frame comes.</param>
sealed record MovieFrame(byte[] Picture, SKRectI Area, bool Blends, bool IsWipedAfter)
{
    const int FileHead = 12, ChunkHead = 8, FrameHead = 16;

    /// <summary>The file is a row of chunks, each with a name and a length. Those called ANMF are the frames.</summary>
    public static List<MovieFrame> ReadAll(ReadOnlySpan<byte> file)
    {
        var frames = new List<MovieFrame>();
        for (var at = FileHead; at + ChunkHead <= file.Length;)
        {
            var length = BinaryPrimitives.ReadInt32LittleEndian(file[(at + 4)..]);
            if (length < 0 || length > file.Length - at - ChunkHead) break;
            if (file[at..].StartsWith("ANMF"u8) && length > FrameHead) frames.Add(Read(file.Slice(at + ChunkHead, length)));
            at += ChunkHead + length + length % 2;
        }
        return frames;
    }

    static MovieFrame Read(ReadOnlySpan<byte> chunk)
    {
        var area = SKRectI.Create(2 * Number(chunk), 2 * Number(chunk[3..]), Number(chunk[6..]) + 1, Number(chunk[9..]) + 1);
        // The head of a still picture that may have clear parts, with the frame's size.
        byte[] still = [.. "RIFF\0\0\0\0WEBPVP8X"u8, 10, 0, 0, 0, 0x10, 0, 0, 0, .. chunk[6..12], .. chunk[FrameHead..]];
        BinaryPrimitives.WriteInt32LittleEndian(still.AsSpan(4), still.Length - ChunkHead);
        return new(still, area, Blends: (chunk[15] & 2) == 0, IsWipedAfter: (chunk[15] & 1) != 0);

        static int Number(ReadOnlySpan<byte> bytes) => bytes[0] | bytes[1] << 8 | bytes[2] << 16;
    }
}
