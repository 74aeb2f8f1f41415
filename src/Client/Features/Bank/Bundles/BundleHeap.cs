namespace Velmorin.Client.Features;

/// <summary>What a bundle holds, as a heap of the things themselves: the more of a thing, the more of it lie there.</summary>
public sealed class BundleHeap(GameUi ui, float width) : Node
{
    /// <summary>How large a thing is among so many, as a share of the width.</summary>
    static readonly float[] sizes = [0.9f, 0.64f, 0.6f, 0.56f, 0.52f];

    [Unnamed] readonly Node heap = new();

    public void Show(IEnumerable<RewardBase> rewards)
    {
        var icons = rewards.SelectMany(reward => Enumerable.Repeat(ui.IconOf(reward.RewardId), PiecesOf(reward))).Take(sizes.Length).ToList();
        // Three and more lie in two rows.
        var behind = icons.Count < 3 ? icons.Count : (icons.Count + 1) / 2;
        heap.Show(icons.Index(), () => new Picture(), (picture, icon) =>
        {
            var isBehind = icon.Index < behind;
            var (place, inRow) = isBehind ? (icon.Index, behind) : (icon.Index - behind, icons.Count - behind);
            var (size, aside) = (sizes[icons.Count - 1] * width, place - (inRow - 1) / 2f);
            (picture.Address, picture.Rotation) = (icon.Item, 8 * aside);
            var step = Math.Min(0.76f * size, (width - size) / Math.Max(1, inRow - 1));
            picture.AtCenter(aside * step, behind == icons.Count ? 0 : (isBehind ? 0.36f : -0.36f) * size, size, size);
        });
    }

    protected override Node Layout() => heap.Fill();

    static int PiecesOf(RewardBase reward) => reward.Count switch { <= 1 => 1, < 10 => 2, _ => 3 };
}
