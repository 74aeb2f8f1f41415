namespace Velmorin.Client.Features;

/// <summary>Cards in a dialog, six in a row. Further rows look in from below, and scroll.</summary>
public sealed class BondCards : Stack
{
    public const int Columns = 6;
    const float Gap = 24;

    [Unnamed] readonly Grid grid = new(BondCard.CardWidth, BondCard.FullHeight, Gap, Columns) { Centered = true, Padding = new(24, 14, 12, 0) };

    public BondCards() => AddPart(new ScrollList(grid) { MaxHeight = 760 });

    public override Node ContentNode => grid;

    /// <summary>Of a dialog around so many cards.</summary>
    public static float DialogWidth(int count) => Math.Clamp(count, 3, Columns) * (BondCard.CardWidth + Gap) + 100;
}
