/*
 * Gives the hall's cards a common paper background, an entrance movement, and the label and row
 * that show an income.
 */
namespace Velmorin.Client.Features;

/// <summary>The paper that the hall's cards are made of.</summary>
public abstract class UnionCard : Node
{
    static readonly ShapeStyle paper = new(28, Colors.Panel) { Outline = new(Colors.White, 3), Edge = new(Colors.PanelEdge, 6) };

    [Unnamed] readonly Node body = new() { new Shape(paper).Fill() };

    protected UnionCard() => AddPart(body.Fill());

    /// <summary>
    /// What a subclass adds lands on the body, so Rise carries paper and content together while the
    /// card itself keeps its place in the row.
    /// </summary>
    public override Node ContentNode => body;

    public void Rise(double delay) => body.Arrive(new(0, -50), delay);

    /// <summary>An income behind its coin.</summary>
    protected static Row Earnings(Label amount) => new Row(8) { new Picture("i_resource_gold").Sized(36, 36), amount }.Spreading(Spread.Center);

    protected static Label NewEarningsText() => new(Texts.Strong(30, Colors.PositiveOnCream));
}
