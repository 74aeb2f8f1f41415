namespace Velmorin.Tests;

/// <summary>Pictures to look at: with VELMORIN_PICTURES=1 the tests keep what they draw under artifacts/.</summary>
static class Pictures
{
    public static bool AreWanted { get; } = Environment.GetEnvironmentVariable("VELMORIN_PICTURES") is { Length: > 0 };

    /// <param name="name">Path under artifacts/, without the ending.</param>
    public static void Keep(SkiaSharp.SKImage picture, string name)
    {
        if (!AreWanted) return;
        var file = Path.Combine(Root(), "artifacts", name + ".png");
        Directory.CreateDirectory(Path.GetDirectoryName(file)!);
        using var data = picture.Encode(SkiaSharp.SKEncodedImageFormat.Png, 100);
        using var stream = File.Create(file);
        data.SaveTo(stream);
    }

    static string Root()
    {
        var at = new DirectoryInfo(AppContext.BaseDirectory);
        while (at is not null && !File.Exists(Path.Combine(at.FullName, "Velmorin.slnx"))) at = at.Parent;
        return at?.FullName ?? throw new DirectoryNotFoundException("The tests run outside the project.");
    }
}
