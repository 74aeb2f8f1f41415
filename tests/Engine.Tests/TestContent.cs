using SkiaSharp;
using Velmorin.Engine.Text;

namespace Velmorin.Engine.Tests;

/// <summary>The game's own content, and pictures to look at.</summary>
static class TestContent
{
    public static FontSet Fonts(string language = "en") =>
        new(Repository.Path("content/fonts"), "NotoSansCJK-700") { Language = language };

    /// <summary>Saves a picture under artifacts/ when VELMORIN_PICTURES is set.</summary>
    public static void Keep(SKImage picture, string name)
    {
        if (Environment.GetEnvironmentVariable("VELMORIN_PICTURES") is not { Length: > 0 }) return;
        var folder = Directory.CreateDirectory(Repository.Path("artifacts/engine")).FullName;
        using var data = picture.Encode(SKEncodedImageFormat.Png, 100);
        using var file = File.Create(Path.Combine(folder, name + ".png"));
        data.SaveTo(file);
    }
}
