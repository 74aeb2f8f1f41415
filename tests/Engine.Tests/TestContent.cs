using SkiaSharp;
using Velmorin.Engine.Text;

namespace Velmorin.Engine.Tests;

/// <summary>The game's own content, and pictures to look at.</summary>
static class TestContent
{
    public static string Root { get; } = FindRoot();

    public static FontSet Fonts(string language = "en") =>
        new(Path.Combine(Root, "content", "fonts"), "NotoSansCJK-700") { Language = language };

    /// <summary>Saves a picture under artifacts/ when VELMORIN_PICTURES is set.</summary>
    public static void Keep(SKImage picture, string name)
    {
        if (Environment.GetEnvironmentVariable("VELMORIN_PICTURES") is not { Length: > 0 }) return;
        var folder = Directory.CreateDirectory(Path.Combine(Root, "artifacts", "engine")).FullName;
        using var data = picture.Encode(SKEncodedImageFormat.Png, 100);
        using var file = File.Create(Path.Combine(folder, name + ".png"));
        data.SaveTo(file);
    }

    static string FindRoot()
    {
        for (var folder = new DirectoryInfo(AppContext.BaseDirectory); folder is not null; folder = folder.Parent)
            if (Directory.Exists(Path.Combine(folder.FullName, "content", "fonts"))) return folder.FullName;
        throw new DirectoryNotFoundException("content/fonts");
    }
}
