/*
 * Holds the sample garden's beds and its water supply.
 */
namespace Velmorin.Client.Tests;

public sealed record Bed(string Flower, bool Blooms);

/// <summary>What the sample window is about.</summary>
public sealed class Garden
{
    public ulong Drops { get; private set; } = 12;

    public IReadOnlyList<Bed> Beds { get; } = [new("Orchid", true), new("Tulip", false), new("Sunflower", true), new("Rose", false), new("Lavender", true)];

    /// <summary>
    /// Takes at most what is left, so the unsigned number cannot wrap: 12, 2, 0.
    /// </summary>
    public void Water() => Drops -= Math.Min(Drops, 10);
}
