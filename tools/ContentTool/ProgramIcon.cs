using SkiaSharp;
using Velmorin.Engine;

namespace Velmorin.ContentTool;

/// <summary>Windows shows a program by the icon in its file: the lighthouse that stands for the game's window, once for each size.</summary>
static class ProgramIcon
{
    static readonly int[] sizes = [16, 20, 24, 32, 40, 48, 64, 96, 128, 256];

    public static void Run(ContentFolder content)
    {
        var drawing = File.ReadAllText(content.PathOf("drawings/chance/slots-symbol-lighthouse.svg"));
        var pictures = Array.ConvertAll(sizes, size => Png(drawing, size));
        using var file = new BinaryWriter(File.Create(content.PathOf("../src/Velmorin/Velmorin.ico")));
        const short Icon = 1, Planes = 1, BitsPerPixel = 32;
        file.Write((short)0);
        file.Write(Icon);
        file.Write((short)sizes.Length);
        var start = 6 + 16 * sizes.Length;
        foreach (var (size, picture) in sizes.Zip(pictures))
        {
            // 256 doesn't fit and is written as 0.
            file.Write((byte)size);
            file.Write((byte)size);
            file.Write((short)0);
            file.Write(Planes);
            file.Write(BitsPerPixel);
            file.Write(picture.Length);
            file.Write(start);
            start += picture.Length;
        }
        foreach (var picture in pictures) file.Write(picture);
    }

    static byte[] Png(string drawing, int size)
    {
        using var picture = Drawing.RenderToFit(drawing, size);
        using var png = picture.Encode(SKEncodedImageFormat.Png, 100);
        return png.ToArray();
    }
}
