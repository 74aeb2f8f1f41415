namespace Velmorin.Engine.Tests;

/// <summary>The game's own kit, loaded once for all tests of a class.</summary>
public sealed class FigureKitFixture
{
    public FigureKit Kit { get; } = FigureKit.Load(TestContent.PathOf("figures"));
}
