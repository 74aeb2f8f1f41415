namespace Velmorin.Client.Features;

/// <summary>One of the town's postcards in a white frame, cut to any size that is wider than it.</summary>
public sealed class Postcard : Node
{
    static readonly ShapeStyle paper = new(18, Colors.White) { Shadow = new(Colors.Shade(0.22f), 10, 4) };

    public Postcard(string address, float width, float height)
    {
        (Width, Height) = (width, height);
        var frame = width > 300 ? 10 : 7;
        // What they show stands in their lower half.
        var picture = new Picture(address) { DrawnWidth = width }.AtTop((height - width * 0.75f) * 0.85f - frame, width, width * 0.75f);
        Add(new Shape(paper).Fill(), new Node { picture }.Fill(frame).Clipped(10));
    }
}
