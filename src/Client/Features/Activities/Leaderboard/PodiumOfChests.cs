namespace Velmorin.Client.Features;

/// <summary>The steps of the <see cref="Podium"/> with what can be won on them.</summary>
public sealed class PodiumOfChests : Node
{
    readonly Picture[] chests =
    [
        new Picture("quest-chest-3-closed").At(665, 352, 240, 240),
        new Picture("quest-chest-4-closed").At(46, 290, 260, 260),
        new Picture("quest-chest-5-open").At(330, 178, 300, 300),
    ];

    public PodiumOfChests()
    {
        (Width, Height) = (960, 730);
        Add(new Picture("podium").At(0, 330, 960, 400));
        Add(chests.Select(chest => new Node { chest }.Fill()));
    }

    /// <summary>They fall onto their steps, the best last.</summary>
    public void Drop()
    {
        foreach (var (order, chest) in chests.Index()) chest.Parent!.Arrive(new(0, 120), order * Podium.Interval);
    }
}
