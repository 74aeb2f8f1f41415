using Velmorin.Engine.Figures;

namespace Velmorin.Engine.Tests.Figures;

/// <summary>The game's own kit, loaded once for all tests of figures.</summary>
public sealed class FigureKitFixture
{
    public FigureKit Kit { get; } = FigureKit.Load(Path.Combine(Root(), "content", "figures"));

    public static string Root()
    {
        var folder = AppContext.BaseDirectory;
        while (!File.Exists(Path.Combine(folder, "Velmorin.slnx"))) folder = Path.GetDirectoryName(folder)!;
        return folder;
    }
}
